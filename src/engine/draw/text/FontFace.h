#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

struct hb_font_t;

namespace engine {

/// The picture of one letter: how much of each pixel it covers, rows from top to bottom.
struct LetterShape {
    int width = 0, height = 0;
    int left = 0, top = 0;  // of its upper left corner, from where the letter stands on the line; up is positive
    std::vector<std::uint8_t> cover;
};

/// Where a face is found.
struct FontSource {
    std::filesystem::path file;
    int index = 0;  // in a file with several faces; above the 16th bit a named style of a variable one, from 1
    std::string variations = {};  // of a variable face: "wght=800"

    auto operator<=>(const FontSource&) const = default;
};

/// One face of a font file. Measures are in ems: times the letter size they are lengths.
class FontFace {
public:
    /// Reads each file once. Throws with the file's name when it is missing or no font.
    static const FontFace& open(const FontSource& source);

    float ascent() const { return ascent_; }    // above the line
    float descent() const { return descent_; }  // below it, positive
    bool has(char32_t letter) const { return glyph(letter) != 0; }
    std::uint32_t glyph(char32_t letter) const;  // 0 is the box for what is missing

    /// For HarfBuzz; it measures in `unitsPerEm`.
    hb_font_t* shaper() const { return shaper_; }
    float unitsPerEm() const { return unitsPerEm_; }

    /// `size` in pixels per em, `shift` moves it to the right by less than a pixel, `bolder` in ems.
    void draw(std::uint32_t glyph, float size, float shift, float bolder, bool slanted, LetterShape& shape) const;

private:
    FontFace() = default;
    void vary(const FontSource& source);

    void* outlines_ = nullptr;
    hb_font_t* shaper_ = nullptr;
    float unitsPerEm_ = 1, ascent_ = 0, descent_ = 0;
};

}  // namespace engine
