#include "ui/language/SystemLanguage.h"

#include <algorithm>

namespace game {

const LanguageCodes& codesOf(SystemLanguage language) {
    static constexpr LanguageCodes codes[] = {
        {"af-ZA", "AF", ""},          // Afrikaans
        {"ar-EG", "AR", ""},          // Arabic
        {"eu-ES", "BA", ""},          // Basque
        {"be-BY", "BE", ""},          // Belarusian
        {"bg-BG", "BG", ""},          // Bulgarian
        {"ca-ES", "CA", ""},          // Catalan
        {"zh-CN", "ZH", ""},          // Chinese
        {"cs-CZ", "CS", ""},          // Czech
        {"da-DK", "DA", "da-DK"},     // Danish
        {"nl-NL", "NL", "nl-NL"},     // Dutch
        {"en-US", "EN", "en-US"},     // English
        {"et-EE", "ET", ""},          // Estonian
        {"fo-FO", "FA", ""},          // Faroese
        {"fi-FI", "FI", "fi-FI"},     // Finnish
        {"fr-FR", "FR", "fr-FR"},     // French
        {"de-DE", "DE", "de-DE"},     // German
        {"el-GR", "EL", "el-GR"},     // Greek
        {"he-IL", "HE", ""},          // Hebrew
        {"hu-HU", "HU", ""},          // Hungarian
        {"is-IS", "IS", ""},          // Icelandic
        {"id-ID", "ID", "id"},        // Indonesian
        {"it-IT", "IT", "it-IT"},     // Italian
        {"ja-JP", "JA", "ja-JP"},     // Japanese
        {"ko-KR", "KO", "ko-KR"},     // Korean
        {"lv-LV", "LA", ""},          // Latvian
        {"lt-LT", "LT", ""},          // Lithuanian
        {"nb-NO", "NO", "no-NO"},     // Norwegian
        {"pl-PL", "PL", ""},          // Polish
        {"pt-BR", "PT-BR", "pt-BR"},  // Portuguese
        {"ro-RO", "RO", ""},          // Romanian
        {"ru-RU", "RU", "ru-RU"},     // Russian
        {"en-US", "SH", ""},          // SerboCroatian
        {"sk-SK", "SK", ""},          // Slovak
        {"sl-SI", "SL", ""},          // Slovenian
        {"es-MX", "ES", "es-ES"},     // Spanish
        {"sv-SE", "SW", "sv-SE"},     // Swedish
        {"th-TH", "TH", "th"},        // Thai
        {"tr-TR", "TR", "tr"},        // Turkish
        {"uk-UA", "UK", ""},          // Ukrainian
        {"vi-VN", "VI", "vi"},        // Vietnamese
        {"zh-CN", "ZH-CN", "zh-CN"},  // ChineseSimplified
        {"zh-TW", "ZH-TW", "zh-TW"},  // ChineseTraditional
        {"en-US", "N", ""},           // Unknown
    };
    return codes[std::min(std::size_t(language), std::size(codes) - 1)];
}

}  // namespace game
