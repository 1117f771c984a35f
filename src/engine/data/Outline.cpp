/*
 * Parses indented text into a tree in one pass, keeping a stack of the entries that are still
 * open, and answers lookups on that tree.
 */
#include "engine/data/Outline.h"

namespace engine {
namespace {

constexpr std::size_t kDeepest = 64;  // levels; what lies deeper stays on this one

std::string_view withoutBlanksAround(std::string_view text) {
    const auto first = text.find_first_not_of(" \t\r");
    return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

std::string unescaped(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // Only a backslash followed by n is special; any other backslash stays as it is, also at
        // the end of the text.
        const bool newline = text[i] == '\\' && i + 1 < text.size() && text[i + 1] == 'n';
        result += newline ? '\n' : text[i];
        i += newline;
    }
    return result;
}

}  // namespace

Outline Outline::parse(std::string_view text, std::string file) {
    Outline root;
    root.file = std::make_shared<const std::string>(std::move(file));
    struct Level {
        std::size_t indent;
        Outline* node;
    };
    std::vector<Level> open{{0, &root}};  // each entry's node takes lines that are indented deeper than its own
    for (int line = 1; !text.empty(); ++line) {
        const std::string_view whole = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(text.size(), whole.size() + 1));
        const std::string_view content = withoutBlanksAround(whole);
        if (content.empty() || content.front() == '#') continue;

        // One more than the blanks in front, so that a line without indentation has 1 and still
        // lies below the root's 0. A tab counts as one blank. With indents 1, 5, 5 the third line
        // closes the second and becomes its sibling.
        const std::size_t indent = std::size_t(content.data() - whole.data()) + 1;
        while (open.size() > 1 && (open.back().indent >= indent || open.size() > kDeepest)) open.pop_back();
        const std::string_view key = content.substr(0, content.find_first_of(" \t"));
        Outline node;
        node.key = key;
        node.text = unescaped(withoutBlanksAround(content.substr(key.size())));
        node.line = line;
        node.file = root.file;
        // Safe to point at: a node's siblings only grow again once the node itself is closed.
        open.push_back({indent, &open.back().node->children.emplace_back(std::move(node))});
    }
    return root;
}

const Outline* Outline::child(std::string_view name) const {
    // With several children of the same name the first one wins.
    for (const Outline& node : children)
        if (node.key == name) return &node;
    return nullptr;
}

// The view points into the tree, or to the fallback's text, and must not outlive it. A child
// without a text gives an empty one, not the fallback.
std::string_view Outline::textOf(std::string_view name, std::string_view fallback) const {
    const Outline* node = child(name);
    return node ? std::string_view(node->text) : fallback;
}

std::string Outline::where() const { return line ? *file + ":" + std::to_string(line) : *file; }

}  // namespace engine
