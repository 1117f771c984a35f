/*
 * Finds the text for a key in the current language or a given one, and chooses the current
 * language. Each language's JSON is decoded once into `tables`; the lines of the languagePatch
 * script are laid over copies of these, which are currentLanguageDictionary and, for lookups in a
 * named language, patchedTables. Keys are lowered both when stored and when sought, so their case
 * does not matter. loadConfiguration picks the language and setLanguage copies its table; the
 * patch reaches the current language only through checkForPatch.
 */
#include "ui/language/LocalizationController.h"

#include <algorithm>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "foundation/NotificationServer.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"

namespace game {

RECORD(FontForLanguage) {
    FIELD(language);
    FIELD(font);
}

RECORD(JSONForLanguage) {
    FIELD(language);
    FIELD(jsonFile);
}

COMPONENT(LocalizationController) {
    FIELD(englishJSON);
    FIELD(jsonFiles);
    FIELD(supportedLanguages);
    FIELD(interfaceFont);
    FIELD(fontsForLanguages);
}

namespace {

constexpr std::string_view kDesktopEnding = "__desktop";
constexpr std::string_view kLanguagePreference = "VORLAN_PLAYER_LANGUAGE";

// On a PC version "play" is first sought as "play__desktop". A desktop text that is null or empty
// counts as missing and the plain key decides; a key that already has the ending is sought as it
// stands.
std::optional<std::string> textIn(const LocalizationController::Dictionary& dictionary, const std::string& key) {
    if (EnvironmentController::isPCversion() && !key.ends_with(kDesktopEnding))
        if (const auto found = dictionary.find(key + std::string(kDesktopEnding)); found != dictionary.end())
            if (found->second && !found->second->empty()) return found->second;
    const auto found = dictionary.find(key);
    return found == dictionary.end() ? std::nullopt : found->second;
}

std::vector<std::string> patchLines() {
    const Ref<ConfigurationController> configuration = findComponent<ConfigurationController>();
    return configuration ? configuration->scriptWithName("languagePatch") : std::vector<std::string>();
}

}  // namespace

Ref<LocalizationController> LocalizationController::instance() {
    static PerRun<Ref<LocalizationController>> sharedInstance;
    if (!*sharedInstance) sharedInstance = findComponent<LocalizationController>();
    return *sharedInstance;
}

// --- Texts

std::string LocalizationController::stringForKey(std::string_view key) {
    const Ref<LocalizationController> localization = instance();
    if (!localization) return {};
    return replaced(localization->stringForLowercaseKey(lowered(key)).value_or(""), "<br>", "\n");
}

std::string LocalizationController::stringForKey(std::string_view key, std::string_view value) {
    // Line breaks have been replaced before the value goes in, so a "<br>" inside the value stays
    // as written.
    return replaced(stringForKey(key), "<1>", value);
}

std::string LocalizationController::stringForKey(std::string_view key, std::int64_t value) {
    return stringForKey(key, std::string_view(std::to_string(value)));
}

std::optional<std::string> LocalizationController::stringForLowercaseKey(const std::string& key) {
    if (auto text = textIn(currentLanguageDictionary, key)) return text;
    // Those who make the game shall see what is missing.
    if (currentLanguageDictionary.contains(key) || EnvironmentController::boolForKey("developmentBuild")) return {};
    return stringInLanguage(key, SystemLanguage::English);
}

std::optional<std::string> LocalizationController::stringForKeyInLanguage(std::string_view key,
                                                                          SystemLanguage language) {
    const Ref<LocalizationController> localization = instance();
    return localization ? localization->stringInLanguage(lowered(key), language) : std::nullopt;
}

std::optional<std::string> LocalizationController::stringInLanguage(const std::string& key, SystemLanguage language) {
    auto patched = patchedTables.find(language);
    if (patched == patchedTables.end()) {
        // The patch goes onto a copy, made at the first request for a language and kept until
        // checkForPatch clears it. The decoded table stays as the file had it.
        patched = patchedTables.emplace(language, tableOf(language)).first;
        patchLanguage(patchLines(), language, patched->second);
    }
    return textIn(patched->second, key);
}

// --- Tables

const LocalizationController::Dictionary& LocalizationController::tableOf(SystemLanguage language) {
    // The empty table is entered before decoding. A file that cannot be read is therefore reported
    // once, and later calls get the empty table without another attempt.
    const auto [table, isNew] = tables.try_emplace(language);
    if (!isNew) return table->second;
    bool success = false;
    const JsonValue json = VJJSONParser::JsonDecode(rawJSONForLanguage(language), success);
    const auto* texts = json.as<JsonValue::Table>();
    if (!success || !texts) {
        engine::log::error("The texts for " + nameOf(language) + " are no table of keys and texts (JSON).");
        return table->second;
    }
    for (const auto& [key, value] : *texts) {
        const std::string* text = value.as<std::string>();
        // A value that is not a string is kept as a key without text, which textIn reports as
        // missing while contains() still finds it.
        table->second[lowered(key)] = text ? std::optional(*text) : std::nullopt;
    }
    return table->second;
}

std::string_view LocalizationController::rawJSONForLanguage(SystemLanguage language) const {
    if (language != SystemLanguage::English) {
        for (const JSONForLanguage& each : jsonFiles)
            if (each.language == language && each.jsonFile) return each.jsonFile->text;
        ZDebug::LogYellow("CANNOT FIND A FILE FOR LANGUAGE: ", nameOf(language));
        ZDebug::LogYellow("FALLING BACK TO ENGLISH");
    }
    // Without an English file an empty JSON object stands in, so the decoder still gets valid
    // input and the table is simply empty.
    return englishJSON ? std::string_view(englishJSON->text) : "{}";
}

void LocalizationController::checkForPatch() {
    // Other languages are patched anew at their next lookup. The current one is patched in place,
    // so entries of an earlier patch stay until setLanguage copies its table again.
    patchedTables.clear();
    patchLanguage(patchLines(), currentLanguage, currentLanguageDictionary);
}

/// The first line names the columns, the first column holds the keys. An empty cell leaves the text as it is.
void LocalizationController::patchLanguage(const std::vector<std::string>& lines, SystemLanguage language,
                                           Dictionary& dictionary) const {
    // A single line would be the header alone, and no lines at all means that there is no patch.
    if (lines.size() < 2) return;
    if (!languageIsSupported(language)) return ZDebug::LogError("Language not supported!");
    const std::vector<std::string> header = split(lowered(lines[0]), '\t');
    auto column = std::find(header.begin(), header.end(), lowered(nameOf(language)));
    if (column == header.end()) {
        ZDebug::LogGreen("CANNOT FIND LANGUAGE! ", nameOf(language));
        // A language without a column of its own takes the English one; with neither, nothing is
        // changed.
        column = std::find(header.begin(), header.end(), "english");
    }
    if (column == header.end()) return;
    // With the columns key, English and German, German has index 2: the cells "play", "Play",
    // "Spielen" set "play" to "Spielen". A line with only two cells is too short and changes
    // nothing.
    const auto index = std::size_t(column - header.begin());
    for (const std::string& line : lines) {
        const std::vector<std::string> cells = split(line, '\t');
        if (index < cells.size() && !cells[index].empty()) dictionary[lowered(cells[0])] = cells[index];
    }
}

// --- Choice of language

void LocalizationController::loadConfiguration() {
    for (const FontForLanguage& each : fontsForLanguages) {
        ZDebug::Log("font map: ", nameOf(each.language));
        fontMap[each.language] = each.font;
    }
    const std::string chosen = preferences().getText(kLanguagePreference);
    ZDebug::LogYellow("[LOCALIZATION] try load previousLanguage (", chosen, ")");
    std::optional<SystemLanguage> language = systemLanguageFromString(chosen);
    // The stored choice wins if it is still supported, then the language of the device, then the
    // first in the list. That list must not be empty, or at(0) throws.
    if (!language || !languageIsSupported(*language)) {
        if (!chosen.empty()) ZDebug::LogError("[LOCALIZATION] Previous language no longer supported");
        language = systemLanguageFromString(platformFacts().language).value_or(SystemLanguage::Unknown);
        // The device may name Chinese without its script; the simplified one is then tried against
        // the supported languages.
        if (language == SystemLanguage::Chinese) language = SystemLanguage::ChineseSimplified;
        ZDebug::LogYellow("[LOCALIZATION] try load language again ", nameOf(*language));
        if (!languageIsSupported(*language)) language = supportedLanguages.at(0);
    }
    setLanguage(*language);
    // Has to follow setLanguage, which fills the dictionary the routine reads and whose stopAll()
    // would end a routine begun earlier.
    run(precacheFontGlyphs());
}

void LocalizationController::setLanguage(SystemLanguage language) {
    ZDebug::LogPink("SET LANGUAGE: ", nameOf(language));
    // A refusal comes before any change: language, stored preference and dictionary all stay as
    // they were.
    if (!languageIsSupported(language)) return ZDebug::LogError("Language not supported!");
    stopAll();
    currentLanguage = language;
    preferences().setText(kLanguagePreference, nameOf(language));
    currentLanguageDictionary = tableOf(language);
    fontDirection = language == SystemLanguage::Arabic ? LocalizedLanguageDirection::RightToLeft
                                                       : LocalizedLanguageDirection::LeftToRight;
    // Posted last, so that observers already find the new language, its table and the direction of
    // its script.
    post("LanguageDidChange");
}

void LocalizationController::userRequestLanguageChange(SystemLanguage language) {
    setLanguage(language);
    // setLanguage has just replaced the dictionary with the unpatched table, so the patch must be
    // laid on again.
    checkForPatch();
}

bool LocalizationController::languageIsSupported(SystemLanguage language) const {
    return std::find(supportedLanguages.begin(), supportedLanguages.end(), language) != supportedLanguages.end();
}

/// Draws the letters of one text in each frame, so that no screen has to wait for its own.
Routine LocalizationController::precacheFontGlyphs() {
    constexpr float kUsualSize = 32;
    const Font& font = interfaceFont ? *interfaceFont : Font::standard();
    // The keys are copied because the routine pauses between texts, and a patch or a new language
    // may alter the dictionary meanwhile; an iterator kept across the pause could then be invalid.
    // Each text is looked up only when its turn comes.
    std::vector<std::string> keys;
    for (const auto& [key, text] : currentLanguageDictionary) keys.push_back(key);
    for (const std::string& key : keys) {
        if (const auto text = stringForLowercaseKey(key)) font.prepare(*text, kUsualSize);
        co_await nextFrame();
    }
}

}  // namespace game
