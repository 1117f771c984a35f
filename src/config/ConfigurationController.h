#pragma once
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/TextAsset.h"
#include "foundation/OnlyOne.h"

namespace game {

/// The one text that holds all content and tuning: named scripts of command lines.
///
///     ::bootstrap                    opens a script
///     // a comment                   so is a line that begins with a tab
///     requiredversion:2.3            the lines below need this version of the game; 0 lifts that
///     setEnv	mystery box cost	100    a command line, its words between tabs
class ConfigurationController : public Component {
public:
    using Lines = std::vector<std::string>;

    Ref<TextAsset> localConfigFile;
    bool kioMode = false;  // forces the edition for exhibitions

    Lines allPilotsAllVersions;  // the pilots of the whole text, whatever version they need

    static Ref<ConfigurationController> instance() { return onlyOne<ConfigurationController>(); }
    static bool KioMode();

    /// Reads the text at the first call, then calls `completion`; later calls do nothing.
    void getLatestConfigFromCloud(const std::function<void()>& completion);
    void loadConfiguration();
    /// Empty when there is no such script.
    const Lines& scriptWithName(std::string_view name) const;

    // Version 2.25.1 gives 2.2, "2.25" and "2.2". Stored keys of a release end in the last one.
    static float decimalVersion();
    static std::string majorVersion();
    static std::string majorReleaseVersion();

    /// The developers' reset: empties the game's folder, but for files whose name begins with a dot.
    static void sandblastCachedConfig();

private:
    static std::string scriptNameFromLine(std::string_view line);
    static float requiredVersionFromLine(std::string_view line, float otherwise);
    void notePilot(std::string_view line);

    std::map<std::string, Lines, std::less<>> configurationScripts;
    bool _isBootstrapped = false;
};

}  // namespace game
