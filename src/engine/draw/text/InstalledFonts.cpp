/*
 * Asks Fontconfig for the installed font nearest to a family, weight and language, and gives its
 * file, face index and variations, or nothing if the match belongs to another family.
 */
#include "engine/draw/text/InstalledFonts.h"

#include <fontconfig/fontconfig.h>

#include <memory>

namespace engine {
namespace {

using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

const FcChar8* bytes(const std::string& text) { return reinterpret_cast<const FcChar8*>(text.c_str()); }

std::string textOf(FcPattern* font, const char* property, int number = 0) {
    FcChar8* text = nullptr;
    // The text belongs to the pattern, so it is copied into the returned string.
    return FcPatternGetString(font, property, number, &text) == FcResultMatch ? reinterpret_cast<char*>(text) : "";
}

/// Where a family is missing, another one stands in: not what was asked for.
bool isOf(const std::string& family, FcPattern* font) {
    // A font may carry several family names; the empty text after the last one ends the search
    // with no.
    for (int i = 0;; ++i) {
        const std::string name = textOf(font, FC_FAMILY, i);
        if (name.empty() || FcStrCmpIgnoreCase(bytes(name), bytes(family)) == 0) return !name.empty();
    }
}

}  // namespace

std::optional<FontSource> findInstalledFont(const std::string& family, int weight, const std::string& language) {
    const Pattern wanted(FcPatternCreate(), FcPatternDestroy);
    FcPatternAddString(wanted.get(), FC_FAMILY, bytes(family));
    // Fontconfig has its own scale of weights: 700 becomes 200.
    FcPatternAddDouble(wanted.get(), FC_WEIGHT, FcWeightFromOpenTypeDouble(weight));
    if (!language.empty()) FcPatternAddString(wanted.get(), FC_LANG, bytes(language));
    // FcFontMatch expects both substitutions to be done on the pattern first.
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());

    FcResult result = FcResultMatch;
    const Pattern found(FcFontMatch(nullptr, wanted.get(), &result), FcPatternDestroy);
    if (!found || !isOf(family, found.get())) return std::nullopt;
    FontSource source{textOf(found.get(), FC_FILE), 0, textOf(found.get(), FC_FONT_VARIATIONS)};
    // The index stays 0 if the pattern has none.
    FcPatternGetInteger(found.get(), FC_INDEX, 0, &source.index);
    return source;
}

}  // namespace engine
