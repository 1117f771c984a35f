#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/text/FontFace.h"

namespace engine {

/// One face of a font, and how it is fitted to the others. Either content has it in its folder "fonts", or the machine
/// knows the family.
struct FontPart {
    std::string file = {};
    std::string family = {};
    int weight = 400;           // from 100 to 900; 700 is bold
    std::string language = {};  // whose letters are wanted, where a family comes in several files: "ar"
    std::string package = {};   // brings the family to the machine
    float scale = 1;            // drawn this much larger
    float bolder = 0;           // strokes grow by this, in ems
    const FontFace* face = nullptr;
};

/// What texts are written in: the first part that has a letter draws it, so one font can serve many scripts.
class Font : public Asset {
public:
    std::vector<FontPart> parts{{.family = "Dosis", .weight = 800, .package = "fonts-dosis"}};

    /// The one that content calls "Interface".
    static const Font& standard();

    /// Draws these letters ahead of time, `size` pixels to the em.
    void prepare(std::string_view letters, float size, bool bold = false) const;

    /// Opens the parts at first use. One that is missing is named once in the log and left out.
    const std::vector<FontPart>& faces() const;
    /// The number of the part for a letter; the first where none has it.
    int partFor(char32_t letter) const;

    // Of a line, in ems: those of the part that has the plain letters.
    float ascent() const { return faces(), ascent_; }
    float descent() const { return faces(), descent_; }

private:
    mutable std::vector<FontPart> faces_;
    mutable bool opened_ = false;
    mutable float ascent_ = 0.8f, descent_ = 0.2f;
};

}  // namespace engine
