#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "config/ZoomlyGoogleDocConfig.h"
#include "foundation/OnlyOne.h"

namespace game {

/// The one text that holds all content and tuning: named scripts of command lines.
///
///     ::bootstrap                    opens a script
///     // a comment                   so is a line that begins with a tab
///     requiredversion:2.3            the lines below need this version of the game; 0 lifts that
///     setEnv	mystery box cost	100    a command line, its words between tabs
class ConfigurationController : public ZoomlyGoogleDocConfig {
public:
    using Lines = std::vector<std::string>;

    bool kioMode = false;  // forces the edition for exhibitions

    Lines allPilotsAllVersions;  // the pilots of the whole text, whatever version they need

    static Ref<ConfigurationController> instance() { return onlyOne<ConfigurationController>(); }
    static bool KioMode();

    void loadConfiguration() override;
    std::string configurationName() const override { return "configuration"; }
    bool shouldLoadFromCloud() const override { return false; }
    std::string bundleVersion() const override;
    std::string currentPlatform() const override;

    /// Empty when there is no such script.
    const Lines& scriptWithName(std::string_view name) const;

    // Version 2.25.1 gives 2.2, "2.25" and "2.2". Stored keys of a release end in the last one.
    static float decimalVersion();
    static std::string majorVersion();
    static std::string majorReleaseVersion();

    /// What a line "requiredversion:2.3" asks for; none if it names no version.
    static std::optional<float> requiredVersionIn(std::string_view line);

    /// For tools: the lines of a text, or of the game's own, that begin with the command, whatever their letter case.
    static Lines hackParse(std::optional<std::string_view> text, std::string_view command, bool lowerCase);
    /// For tools: runs a script although the game has not booted.
    void runEditorScript(std::string_view name);
    /// The developers' reset: empties the game's folder, but for files whose name begins with a dot.
    static void sandblastCachedConfig();

private:
    static std::string scriptNameFromLine(std::string_view line);
    void notePilot(std::string_view line);

    std::map<std::string, Lines, std::less<>> configurationScripts;
};

}  // namespace game
