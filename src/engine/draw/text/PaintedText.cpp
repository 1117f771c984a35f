/*
 * Draws a laid out text as textured quads. Painting first settles a pixel size, places the letters
 * afresh when the present quads no longer serve, and then turns each quad into four corners in the
 * painter's space. The quads are kept between paints in pixels at `size_`, so moving, turning or
 * slightly scaling a text costs no new letters. They hold only as long as the atlas keeps the
 * edition in which they were placed.
 */
#include "engine/draw/text/PaintedText.h"

#include <cmath>
#include <utility>

#include "engine/draw/Painter.h"
#include "engine/draw/text/GlyphAtlas.h"

namespace engine {

namespace {
constexpr float kGreatestEm = 400;  // pixels; larger letters are stretched
constexpr float kSmallEm = 32;      // smaller ones stand on quarters of a pixel, else their distances would look uneven
}  // namespace

void PaintedText::paint(Painter& painter, const Matrix4& toPainter, const Color& color, float pixelsPerUnit) {
    if (layout.glyphs().empty()) return;
    const auto& m = toPainter.m;
    const bool onScreen = pixelsPerUnit == 0;
    // The second column is one layout unit upwards, so its length times the painter's scale is the
    // pixel height of a unit.
    if (onScreen) pixelsPerUnit = std::hypot(m[0][1], m[1][1]) * painter.scale();
    // Written this way round it also turns away a NaN. Past this point `size_` ends up above zero,
    // which the division below needs.
    if (!(pixelsPerUnit > 0)) return;
    chooseSize(letterPixelsPerUnit > 0 ? letterPixelsPerUnit : pixelsPerUnit);

    // Letters are sharp where their pixels are those of the screen. In motion that would make them jerk.
    Vector2 origin{m[0][3], m[1][3]};
    // The first paint has no former origin to compare with and counts as standing still.
    const bool isMoving = wasPainted_ && origin != lastOrigin_;
    lastOrigin_ = origin;
    wasPainted_ = true;
    if (onScreen && !isMoving && m[0][1] == 0 && m[1][0] == 0) {
        // At a scale of 2, 10.3 becomes round(20.6) / 2 = 10.5, which is a whole pixel of the
        // screen.
        const auto snapped = [&](float place) { return std::round(place * painter.scale()) / painter.scale(); };
        origin = {snapped(origin.x), snapped(origin.y)};
    }

    // Quads are measured in pixels at `size_`; this brings them back to layout units, so a
    // stretched size still shows at the right extent.
    const float unit = 1 / size_;
    const Vector3 right{m[0][0] * unit, m[1][0] * unit, m[2][0] * unit},
        up{m[0][1] * unit, m[1][1] * unit, m[2][1] * unit};
    const Vector3 start{origin.x, origin.y, m[2][3]};
    if (outlineWidth > 0) {  // the letters themselves, shifted all round
        constexpr int kCopies = 12;
        const Color line = outlineColor.withAlpha(outlineColor.a * color.a * color.a);  // they add up
        for (int i = 0; i < kCopies; ++i) {
            const float turn = 2 * kPi * float(i) / kCopies;
            // `right` and `up` are one drawn pixel long, so the width is taken times `size_`: 0.1
            // units at size 20 are 2 pixels, again 0.1 units.
            const Vector3 shift = (right * std::cos(turn) + up * std::sin(turn)) * (outlineWidth * size_);
            paintLetters(painter, start + shift, right, up, line, false);
        }
    }
    paintLetters(painter, start, right, up, color, true);
}

void PaintedText::paintLetters(Painter& painter, const Vector3& start, const Vector3& right, const Vector3& up,
                               const Color& color, bool tagsColor) const {
    const auto& styles = layout.styles();
    const Pixel plain(color);
    PaintCorner* corner = painter.quads(&GlyphAtlas::current().texture(), int(quads_.size())).data();
    for (const Quad& quad : quads_) {
        const LetterStyle& style = styles[std::size_t(quad.style)];
        // A colour from a tag replaces the text's own but still fades with its alpha. Outlines
        // pass false and stay in one colour.
        const Pixel tint = tagsColor && style.hasColor ? Pixel(style.color.withAlpha(style.color.a * color.a)) : plain;
        const Vector3 lowerLeft = start + right * quad.place.x + up * quad.place.y;
        const Vector3 width = right * quad.place.width, height = up * quad.place.height;
        const Rect& uv = quad.uv;
        *corner++ = {lowerLeft, {uv.x, uv.y}, tint};
        *corner++ = {lowerLeft + height, {uv.x, uv.top()}, tint};
        *corner++ = {lowerLeft + height + width, {uv.right(), uv.top()}, tint};
        *corner++ = {lowerLeft + width, {uv.right(), uv.y}, tint};
    }
}

/// While a text grows or shrinks its old letters are stretched: new ones for each frame would flicker.
void PaintedText::chooseSize(float wanted) {
    // At rest means that two calls in a row want the same size. Drawn for 20 and asked for 24, the
    // letters are stretched by 1.2 and redrawn once 24 is wanted again; asked for 31, a stretch of
    // 1.55, they are redrawn at once.
    const bool isAtRest = std::exchange(lastWanted_, wanted) == wanted;
    const float stretch = wanted / size_;
    const bool isVoid = size_ == 0 || edition_ != GlyphAtlas::current().edition();
    if (isVoid || (std::fabs(stretch - 1) > 0.001f && isAtRest) || stretch > 1.5f || stretch < 0.6f) prepare(wanted);
}

void PaintedText::prepare(float size) {
    size_ = size;
    do placeLetters();
    while (edition_ != GlyphAtlas::current().edition());  // the texture was full: those at the start are in the former
}

void PaintedText::placeLetters() {
    GlyphAtlas& atlas = GlyphAtlas::current();
    // Noted before the first letter is asked for, so that a change of edition on the way shows in
    // `prepare`, which then starts over.
    edition_ = atlas.edition();
    quads_.clear();
    for (const TextLayout::Glyph& glyph : layout.glyphs()) {
        const float em = glyph.size * size_, drawn = std::fmin(em, kGreatestEm), stretch = em / drawn;
        const Vector2 place = glyph.place * size_;
        // Small letters keep a quarter: 10.6 becomes 10.5, drawn as the variant for quarter 2 at
        // pixel 10. Larger ones stand on whole pixels and need one variant.
        const float x = em < kSmallEm ? std::floor(place.x * 4) / 4 : std::round(place.x);
        const auto quarters = [](float value) { return std::lround(value * 4); };
        const GlyphAtlas::Place& letter = atlas.place({glyph.part->face, glyph.id, std::uint16_t(quarters(drawn)),
                                                       std::uint8_t(quarters(x - std::floor(x))),
                                                       std::uint8_t(std::lround(glyph.bolder * 100)), glyph.slanted});
        // Shapes without pixels, such as a blank, need no quad; their advance is already in the
        // places of the others.
        if (letter.pixels.width == 0) continue;
        const Rect& pixels = letter.pixels;
        quads_.push_back({{std::floor(x) + pixels.x * stretch, std::round(place.y) + pixels.y * stretch,
                           pixels.width * stretch, pixels.height * stretch},
                          letter.uv,
                          glyph.style});
    }
}

}  // namespace engine
