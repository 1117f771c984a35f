#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/FontFace.h"

namespace engine {

/// One face of a font, and how it is fitted to the others.
struct FontPart {
    std::string file;   // below the content's folder "fonts" or that of the machine
    int index = 0;      // in a file with several faces
    float scale = 1;    // drawn this much larger
    float bolder = 0;   // strokes grow by this, in ems
    const FontFace* face = nullptr;
};

/// What texts are written in: the first part that has a letter draws it, so one font can serve many scripts.
class Font : public Asset {
public:
    std::vector<FontPart> parts{{"opentype/dosis/Dosis-ExtraBold.otf"}};

    /// The one that content calls "Interface".
    static const Font& standard();

    /// Opens the parts at first use. One that cannot be read is named once in the log and left out.
    const std::vector<FontPart>& faces() const;
    /// The number of the part for a letter; the first where none has it.
    int partFor(char32_t letter) const;

    // Of a line, in ems.
    float ascent() const;
    float descent() const;

private:
    mutable std::vector<FontPart> faces_;
    mutable bool opened_ = false;
};

}  // namespace engine
