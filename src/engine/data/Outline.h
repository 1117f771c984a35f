#pragma once
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The text format of all content. A line is a key and, after a blank, a text; lines indented deeper belong to it.
/// Lines that begin with # are comments. A line of "-" and a text is an entry of a list.
///
///     object Turret
///         position 0 1 8
///         Turret
///             interval 1.5
struct Outline {
    std::string key, text;
    std::vector<Outline> children;
    int line = 0;
    std::shared_ptr<const std::string> file;  // for messages

    /// The root's children are the lines without indentation. Never fails: any text is an outline.
    static Outline parse(std::string_view text, std::string file);

    const Outline* child(std::string_view key) const;
    /// The text of a child, or `fallback` when there is none.
    std::string_view textOf(std::string_view key, std::string_view fallback = {}) const;
    /// "content/scenes/main.scene:12"
    std::string where() const;
};

/// What is wrong with a piece of content, and where.
struct ContentError : std::runtime_error {
    ContentError(const Outline& node, const std::string& what) : std::runtime_error(node.where() + ": " + what) {}
};

}  // namespace engine
