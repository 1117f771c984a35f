#pragma once
#include <string_view>

#include "engine/data/Enum.h"

namespace game {

/// Languages as devices name them.
ENUM(SystemLanguage, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English,
     Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese,
     Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian,
     Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown);

struct LanguageCodes {
    std::string_view culture;  // how dates are written
    std::string_view code;
    std::string_view store;  // of the shops; empty where they have none
};
const LanguageCodes& codesOf(SystemLanguage language);

}  // namespace game
