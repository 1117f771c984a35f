#pragma once
#include <filesystem>
#include <future>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

/// Small values that stay on this device, by key. A value is read as the kind it was stored as; for any other kind, as
/// for an unknown key, the answer is `otherwise`. They are kept in one file: by `save`, and at the end of the game.
class Preferences {
public:
    /// Damaged lines of the file are reported and left out.
    explicit Preferences(std::filesystem::path file);
    ~Preferences() { save(); }
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    int getInt(std::string_view key, int otherwise = 0) const { return get(key, otherwise); }
    float getFloat(std::string_view key, float otherwise = 0) const { return get(key, otherwise); }
    std::string getText(std::string_view key, std::string otherwise = "") const {
        return get(key, std::move(otherwise));
    }

    void setInt(std::string_view key, int value) { set(key, value); }
    void setFloat(std::string_view key, float value) { set(key, value); }
    void setText(std::string_view key, std::string value) { set(key, std::move(value)); }

    bool has(std::string_view key) const { return values_.find(key) != values_.end(); }
    void remove(std::string_view key);

    /// False, and an error in the log, if the disk does not take the values; the file then stays as it was.
    bool save();
    /// The same in the background: a disk can take longer than a frame. What it refuses is tried again the next time.
    void saveBehind();

private:
    using Value = std::variant<int, float, std::string>;

    template <class T>
    T get(std::string_view key, T otherwise) const {
        const auto found = values_.find(key);
        const T* value = found == values_.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : std::move(otherwise);
    }
    void set(std::string_view key, Value value);
    bool readLine(const std::string& line);
    std::string content() const;
    static bool write(const std::filesystem::path& file, const std::string& content);

    const std::filesystem::path file_;
    std::map<std::string, Value, std::less<>> values_;
    bool changed_ = false;
    std::future<bool> writing_;  // whether the disk has taken the file
};

/// The running game's own.
Preferences& preferences();

}  // namespace engine
