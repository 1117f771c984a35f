/*
 * Reads a font file into two libraries: HarfBuzz finds and measures glyphs, FreeType draws them.
 * open keeps one face for each FontSource and has vary bring both libraries to the same variation,
 * since otherwise letters would not fit their measured widths. draw changes the size and the glyph
 * slot of the shared FreeType face, so two draws of one face must not overlap.
 */
#include "engine/draw/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MULTIPLE_MASTERS_H
#include FT_OUTLINE_H
#include <hb-ot.h>
#include <hb.h>

#include <cmath>
#include <map>
#include <stdexcept>

#include "engine/core/Text.h"

namespace engine {

// Faces are read once and kept to the end of the program, so nothing here is ever freed.
const FontFace& FontFace::open(const FontSource& source) {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw std::runtime_error("the font library does not start");
        return made;
    }();
    static auto& opened = *new std::map<FontSource, const FontFace*>;
    // This adds an empty entry for a new source. If reading throws, the entry stays null and the
    // next call tries again.
    const FontFace*& known = opened[source];
    if (known) return *known;

    // The lower 16 bits number the face in the file, the upper ones are left to vary: 0x20001 is
    // face 1 with named style 2.
    const int index = source.index & 0xffff;
    FT_Face outlines = nullptr;
    if (FT_New_Face(library, source.file.c_str(), index, &outlines))
        throw std::runtime_error("cannot read the font " + source.file.string());
    hb_blob_t* data = hb_blob_create_from_file(source.file.c_str());
    hb_face_t* shapes = hb_face_create(data, unsigned(index));
    // HarfBuzz counts references: the face holds on to the data and the font to the face, so only
    // our own holds are given up here.
    hb_blob_destroy(data);

    FontFace* face = new FontFace;
    face->outlines_ = outlines;
    face->shaper_ = hb_font_create(shapes);
    hb_face_destroy(shapes);
    face->vary(source);
    face->unitsPerEm_ = outlines->units_per_EM;
    face->ascent_ = outlines->ascender / face->unitsPerEm_;
    // FreeType gives the descender as negative below the line: -200 of 1000 units become 0.2.
    face->descent_ = -outlines->descender / face->unitsPerEm_;
    return *(known = face);
}

/// A variable face looks as asked, and its letters are drawn as they are measured.
void FontFace::vary(const FontSource& source) {
    constexpr int kWholeRange = 0x8000;
    const int style = source.index >> 16;
    // Styles count from 1 here but from 0 in HarfBuzz, so style 2 is instance 1.
    if (style && style != kWholeRange) hb_font_set_var_named_instance(shaper_, unsigned(style - 1));
    std::vector<hb_variation_t> variations;
    // Parsed straight into a new last entry, which is removed again if the piece cannot be
    // understood.
    for (const std::string& variation : split(source.variations, ','))
        if (!hb_variation_from_string(variation.c_str(), -1, &variations.emplace_back())) variations.pop_back();
    if (!variations.empty()) hb_font_set_variations(shaper_, variations.data(), unsigned(variations.size()));

    unsigned count = 0;
    const int* places = hb_font_get_var_coords_normalized(shaper_, &count);
    std::vector<FT_Fixed> coordinates(places, places + count);
    // HarfBuzz has 14 bits after the point, FreeType 16: 1.0 is 16384 in one and 65536 in the
    // other.
    for (FT_Fixed& coordinate : coordinates) coordinate *= 4;  // FreeType counts in finer steps
    if (count) FT_Set_Var_Blend_Coordinates(static_cast<FT_Face>(outlines_), count, coordinates.data());
}

std::uint32_t FontFace::glyph(char32_t letter) const {
    hb_codepoint_t glyph = 0;
    // Leaves the 0 in place when the font lacks the letter, which is what has() looks for.
    hb_font_get_nominal_glyph(shaper_, letter, &glyph);
    return glyph;
}

void FontFace::draw(std::uint32_t glyph, float size, float shift, float bolder, bool slanted,
                    LetterShape& shape) const {
    const FT_Face face = static_cast<FT_Face>(outlines_);
    const FT_GlyphSlot slot = face->glyph;
    // Sizes are in 64ths of a point, and at 72 dpi a point is a pixel: 12.5 pixels become 800.
    FT_Set_Char_Size(face, 0, FT_F26Dot6(std::lround(size * 64)), 72, 72);
    // Emptied first, so that a glyph that fails to load or render does not show the letter drawn
    // before.
    shape.width = shape.height = 0;
    shape.cover.clear();
    // Light hinting moves edges to whole pixels in height only: sharp lines, and the widths stay true.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) || slot->format != FT_GLYPH_FORMAT_OUTLINE)
        return;

    const FT_Pos heavier = std::lround(bolder * size * 64);
    if (heavier) {
        FT_Outline_Embolden(&slot->outline, heavier);
        // Emboldening grows the outline upwards from its lower edge; moving it down by half
        // spreads the growth to both sides. With bolder 0.05 at size 20 that is 64 units, moved by
        // 32.
        FT_Outline_Translate(&slot->outline, 0, -heavier / 2);
    }
    if (slanted) {
        // In 16.16 fixed point 0x3000 is 0.1875: a point 16 pixels above the line moves 3 to the
        // right, one on the line stays.
        const FT_Matrix slant{0x10000, 0x3000, 0, 0x10000};
        FT_Outline_Transform(&slot->outline, &slant);
    }
    FT_Outline_Translate(&slot->outline, std::lround(shift * 64), 0);
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL)) return;

    const FT_Bitmap& bitmap = slot->bitmap;
    shape.width = int(bitmap.width), shape.height = int(bitmap.rows);
    shape.left = slot->bitmap_left, shape.top = slot->bitmap_top;
    for (int row = 0; row < shape.height; ++row) {
        // The pitch may exceed the width, so rows are copied singly, without their padding.
        const std::uint8_t* line = bitmap.buffer + row * bitmap.pitch;
        shape.cover.insert(shape.cover.end(), line, line + shape.width);
    }
}

}  // namespace engine
