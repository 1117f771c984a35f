#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/data/TextAsset.h"
#include "engine/draw/text/Font.h"
#include "store/TimeText.h"
#include "ui/language/SystemLanguage.h"

namespace game {

ENUM(LocalizedLanguageDirection, RightToLeft, LeftToRight);

struct FontForLanguage {
    SystemLanguage language = SystemLanguage::English;
    Ref<Font> font;
};

struct JSONForLanguage {
    SystemLanguage language = SystemLanguage::English;
    Ref<TextAsset> jsonFile;
};

/// The game's texts in the player's language. A text has a key, in any letter case; in its table "<br>" is a new line,
/// and "<1>" a place for what the caller fills in. Desktop builds prefer the text of the key with "__desktop" behind
/// it. How each language is written stands in LocalizationControllerWriting.cpp.
class LocalizationController : public Component {
public:
    /// By lower-cased key. A key whose value is no text answers nothing.
    using Dictionary = std::unordered_map<std::string, std::optional<std::string>>;

    Ref<TextAsset> englishJSON;  // also for what other languages lack
    std::vector<JSONForLanguage> jsonFiles;
    std::vector<SystemLanguage> supportedLanguages{SystemLanguage::English};  // the first is the last resort
    Ref<Font> interfaceFont;
    std::vector<FontForLanguage> fontsForLanguages;

    SystemLanguage currentLanguage = SystemLanguage::English;
    Dictionary currentLanguageDictionary;
    LocalizedLanguageDirection fontDirection = LocalizedLanguageDirection::LeftToRight;

    /// None where the scene has none.
    static Ref<LocalizationController> instance();

    // --- Texts
    /// Empty when there is no such text.
    static std::string stringForKey(std::string_view key);
    /// With this in the place of "<1>".
    static std::string stringForKey(std::string_view key, std::string_view value);
    static std::string stringForKey(std::string_view key, std::int64_t value);
    static std::optional<std::string> stringForKeyInLanguage(std::string_view key, SystemLanguage language);

    // --- Choice of language
    /// What the player has chosen before, or else the device's own.
    void loadConfiguration();
    void setLanguage(SystemLanguage language);
    void userRequestLanguageChange(SystemLanguage language);
    bool languageIsSupported(SystemLanguage language) const;
    /// Corrections that came with the configuration text.
    void checkForPatch();

    // --- How a language is written
    static Ref<Font> currentFont();
    static Ref<Font> fontForLanguage(SystemLanguage language);
    static LocalizedLanguageDirection layoutDirection();
    /// None for a name that is no language.
    static std::optional<SystemLanguage> systemLanguageFromString(std::string_view name);
    static std::string LocalizedShortDateString(LocalTime date);
    /// With `newline` the day of the week stands on a line of its own.
    static std::string LocalizedLongDateString(LocalTime date, bool newline = false,
                                               std::optional<SystemLanguage> language = {});
    static std::string_view CultureForSystemLanguage(SystemLanguage language) { return codesOf(language).culture; }
    static std::string_view CultureForCurrentLanguage();
    static std::string_view languageCodeForSystemLanguage(SystemLanguage language) { return codesOf(language).code; }
    static std::string_view googleLangCode(SystemLanguage language);
    static void ListAllCultures();

private:
    const Dictionary& tableOf(SystemLanguage language);
    std::string_view rawJSONForLanguage(SystemLanguage language) const;
    void patchLanguage(const std::vector<std::string>& lines, SystemLanguage language, Dictionary& dictionary) const;
    std::optional<std::string> stringForLowercaseKey(const std::string& key);
    std::optional<std::string> stringInLanguage(const std::string& key, SystemLanguage language);
    Routine precacheFontGlyphs();

    std::map<SystemLanguage, Dictionary> tables;         // as they stand in the files
    std::map<SystemLanguage, Dictionary> patchedTables;  // of languages that were asked for beside the current one
    std::map<SystemLanguage, Ref<Font>> fontMap;
};

}  // namespace game
