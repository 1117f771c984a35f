#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine {

struct WebAnswer;

/// Numbers and switches that the makers can change for all players without a new release. Those that came last are kept
/// for the next start; a value that is not there, or is of another kind, reads as `otherwise`.
class RemoteSettings {
public:
    /// `file` is where the settings are kept.
    explicit RemoteSettings(std::filesystem::path file);

    int getInt(const std::string& key, int otherwise = 0) const;
    float getFloat(const std::string& key, float otherwise = 0) const;
    bool getBool(const std::string& key, bool otherwise = false) const;
    std::string getText(const std::string& key, const std::string& otherwise = "") const;

    /// The web address of a text with all of them: each line is a key, a tab and a value. Without one they never
    /// change.
    std::string address;
    /// Fetches the settings; `whenUpdated` tells when they have come.
    void refresh();
    /// `call` is called after each update as long as the result is kept.
    [[nodiscard]] std::shared_ptr<void> whenUpdated(std::function<void()> call);

    /// Once a frame.
    void update();

private:
    /// Takes all settings or, from another kind of text, none and gives false: some networks answer themselves.
    bool take(const std::string& text);

    const std::filesystem::path file_;
    std::map<std::string, std::string> values_;
    std::shared_ptr<const WebAnswer> answer_;
    std::vector<std::weak_ptr<std::function<void()>>> listeners_;
};

/// The running game's own.
RemoteSettings& remoteSettings();

}  // namespace engine
