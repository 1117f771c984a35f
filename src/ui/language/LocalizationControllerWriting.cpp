/*
 * Answers how a language is written: its font, its layout direction and its dates. Calls that
 * depend on the current language go through instance() and have a default for a scene without a
 * controller: no font, left to right, the culture of English. Both date methods choose a culture,
 * have ICU build a form for it and pass that to formattedDate.
 */
#include <unicode/dtptngen.h>
#include <unicode/smpdtfmt.h>

#include <memory>

#include "foundation/debug/ZDebug.h"
#include "ui/language/LocalizationController.h"

// How the languages are written: fonts, directions, dates.
namespace game {

namespace {

// Falls back to dateText when ICU gave no form. It works on a clone because the time zone must be
// set and the form is const.
std::string formattedDate(const icu::DateFormat* form, LocalTime date) {
    if (!form) return dateText(date);
    const std::unique_ptr<icu::DateFormat> own(form->clone());
    own->setTimeZone(*icu::TimeZone::getGMT());  // the time is that of the player's place already
    icu::UnicodeString text;
    // ICU counts in milliseconds, so 90 seconds become 90000.
    own->format(UDate(date.time_since_epoch().count()) * 1000, text);
    std::string result;
    return text.toUTF8String(result);
}

icu::Locale localeOf(std::string_view culture) {
    icu::Locale locale = icu::Locale::createFromName(std::string(culture).c_str());
    UErrorCode error = U_ZERO_ERROR;
    locale.setKeywordValue("numbers", "latn", error);  // as all other numbers of the game, also in Arabic
    return locale;
}

}  // namespace

Ref<Font> LocalizationController::currentFont() {
    const Ref<LocalizationController> localization = instance();
    return localization ? localization->interfaceFont : nullptr;
}

Ref<Font> LocalizationController::fontForLanguage(SystemLanguage language) {
    const Ref<LocalizationController> localization = instance();
    if (!localization) return {};
    const auto font = localization->fontMap.find(language);
    // A language without an entry in the map is written in the interface font.
    return font == localization->fontMap.end() ? localization->interfaceFont : font->second;
}

LocalizedLanguageDirection LocalizationController::layoutDirection() {
    const Ref<LocalizationController> localization = instance();
    return localization ? localization->fontDirection : LocalizedLanguageDirection::LeftToRight;
}

std::optional<SystemLanguage> LocalizationController::systemLanguageFromString(std::string_view name) {
    // The name must match exactly, letter case included.
    for (const auto& language : enumNames(SystemLanguage()).members())
        if (language.name == name) return SystemLanguage(language.value);
    return {};
}

std::string_view LocalizationController::CultureForCurrentLanguage() {
    const Ref<LocalizationController> localization = instance();
    return CultureForSystemLanguage(localization ? localization->currentLanguage : SystemLanguage::English);
}

std::string LocalizationController::LocalizedShortDateString(LocalTime date) {
    UErrorCode error = U_ZERO_ERROR;
    const icu::Locale locale = localeOf(CultureForCurrentLanguage());
    // The skeleton names only the parts; ICU picks their order and separators for the locale. On
    // failure the pointer is null, which formattedDate accepts.
    const std::unique_ptr<icu::DateFormat> form(icu::DateFormat::createInstanceForSkeleton("yMd", locale, error));
    return formattedDate(form.get(), date);
}

std::string LocalizationController::LocalizedLongDateString(LocalTime date, bool newline,
                                                            std::optional<SystemLanguage> language) {
    const icu::Locale locale = localeOf(language ? CultureForSystemLanguage(*language) : CultureForCurrentLanguage());
    const std::unique_ptr<icu::DateFormat> form(icu::DateFormat::createDateInstance(icu::DateFormat::kFull, locale));
    std::string text = formattedDate(form.get(), date);
    // "Thursday, March 7, 2024" has its comma at 8, so the space at 9 becomes the line break. A
    // date without ", " stays on one line.
    if (const auto comma = text.find(", ", 1); newline && comma != text.npos) text[comma + 1] = '\n';
    return text;
}

std::string_view LocalizationController::googleLangCode(SystemLanguage language) {
    const std::string_view code = codesOf(language).store;
    // The empty code is logged and still returned, so callers must expect it.
    if (code.empty()) ZDebug::Log("LOOKING FOR: ", nameOf(language));
    return code;
}

void LocalizationController::ListAllCultures() {
    const LocalTime today = toLocalTime(std::chrono::system_clock::now());
    for (const auto& [name, value] : enumNames(SystemLanguage()).members())
        ZDebug::Log(name, ": ", LocalizedLongDateString(today, false, SystemLanguage(value)));
}

}  // namespace game
