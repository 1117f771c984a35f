#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"

namespace game {

/// The store a build is made for.
enum class EnvironmentMarketplace { ios, googlePlay, amazon, steam, itchio, unknown };

/// All settings of the game: texts by name, whatever the letter case of the name. An unset one reads as false, 0, an
/// empty text or white.
class EnvironmentController {
public:
    using Scope = std::map<std::string, std::string, std::less<>>;

    /// Mind the order. An empty value unsets the key.
    static void addEnvironmentValueForKey(std::string_view value, std::string_view key, bool global = true);
    static void addEnvironmentVariables(const Scope& values, bool global = true);
    static void push();
    static void pop();
    static void clearCache();

    static std::string objectForLowercaseKey(std::string_view key);
    /// Keys are stored in lower case: one with capitals never matches.
    static std::string objectForUnchangedCaseKey(std::string_view key) { return objectForLowercaseKey(key); }
    static std::string objectForKey(std::string_view key) { return stringForKey(key); }
    static std::string stringForKey(std::string_view key);
    static bool boolForKey(std::string_view key);
    static int intForKey(std::string_view key);
    static float floatForKey(std::string_view key);
    /// Lists are written a|b|c. The first reading of a list that is set holds until the game ends.
    static const std::vector<std::string>& stringListForKey(std::string_view key);
    static const std::vector<int>& intListForKey(std::string_view key);
    static const std::vector<float>& floatListForKey(std::string_view key);
    static engine::Color colorForKey(std::string_view key) { return colorWithString(stringForKey(key)); }

    static EnvironmentMarketplace marketplace();
    /// The desktop builds.
    static bool isPCversion();
    /// Compares the device's memory, not its disk.
    static bool FreeSpaceAvailable();
    /// -1 where the system has no such version.
    static float iOSMajorVersion();
    static float iOSMinorVersion();

    /// The value of an expression whose names are settings; negative ones count as 0.
    static int evaluateString(std::string_view expression);

    /// "red", "#ff8000", "1,0.5,0", "1,0.5,0,0.5" or a name that a setting "color name <name>" explains; else white.
    static engine::Color colorWithString(std::string_view text);
    static engine::Color hexColor(std::string_view text);
    static std::string stringWithColor(const engine::Color& color);

private:
    template <class T>
    using Cache = std::map<std::string, T, std::less<>>;

    static EnvironmentController& sharedInstance();

    std::vector<Scope> envStack{1};  // the innermost first, the global one last
    Cache<bool> cachedBools;
    Cache<int> cachedInts;
    Cache<float> cachedFloats;
    Cache<std::vector<std::string>> cachedStringList;
    Cache<std::vector<int>> cachedIntList;
    Cache<std::vector<float>> cachedFloatList;
};

}  // namespace game
