/*
 * Paints a picture or a plain area in the chosen style. paint() finds the place through placeIn()
 * and hands over to the method for the style; framed, tiled and soft need a texture and otherwise
 * end as one plain rectangle. Frames, tiles and straight fills are put together from
 * WidgetPaint::rectangle, while soft pictures and pie slices build their own triangles.
 */
#include "engine/interface/Image.h"

#include <algorithm>
#include <array>

#include "engine/draw/Painter.h"
#include "engine/draw/text/GlyphAtlas.h"

namespace engine {

COMPONENT(Image) {
    BASE(Graphic);
    FIELD(picture);
    FIELD(style);
    FIELD(keepsAspect);
    FIELD(frame);
    FIELD(unitsPerPixel);
    FIELD(fillAmount);
    FIELD(fillWay);
}

namespace {

constexpr float kMostTiles = 10000;  // where single tiles are too small to be seen, the picture is stretched

/// The largest rectangle of this aspect in the middle of another.
Rect fitted(const Rect& room, float aspect) {
    // A room of 200 by 100 gives 100 by 100 for an aspect of 1, and 200 by 50 for 4.
    const float width = std::min(room.width, room.height * aspect), height = width / aspect;
    return {room.x + (room.width - width) / 2, room.y + (room.height - height) / 2, width, height};
}

/// A point of the unit square as a point of a rectangle.
Vector2 within(const Rect& rect, Vector2 point) {
    return {rect.x + point.x * rect.width, rect.y + point.y * rect.height};
}

}  // namespace

Rect Image::placeIn(const Rect& room) const {
    const Ref<Texture> texture = shownPicture();
    const bool isFitted = texture && keepsAspect && texture->height() > 0;
    return isFitted ? fitted(room, float(texture->width()) / float(texture->height())) : room;
}

void Image::paint(const WidgetPaint& paint) {
    const Texture* texture = shownPicture();
    const Rect place = placeIn(paint.rect);
    if (style == ImageStyle::framed && texture) return paintFramed(paint, *texture, place);
    if (style == ImageStyle::tiled && texture) return paintTiled(paint, *texture, place);
    if (style == ImageStyle::soft && texture) return paintSoft(paint, *texture, place);
    if (style == ImageStyle::filled && fillAmount < 1) return paintPart(paint, texture, place);
    paint.rectangle(texture, place);
}

/// Corners keep their size, edges are stretched along, the middle both ways. Where there is less room than the picture
/// has, a part of it is enough: pressed together one way, it would blur the other way, too.
void Image::paintFramed(const WidgetPaint& paint, const Texture& texture, const Rect& place) const {
    // Opposite edges would overlap beyond half the place: a frame of 10 units in a width of 12
    // becomes 6.
    const float edge = std::min({frame * unitsPerPixel, place.width / 2, place.height / 2});
    const auto cuts = [&](float from, float length) {
        return std::array{from, from + edge, from + length - edge, from + length};
    };
    const auto parts = [&](float pixels, float length) {
        const float side = frame / pixels;
        // The middle shows as many pixels as fit, taken about the picture's centre. For 100 pixels
        // with a frame of 10, one unit each, a length of 50 shows 0.3 of the picture from 0.35 on;
        // a length of 200 stretches the whole 0.8 between the edges.
        const float middle = std::min(1 - 2 * side, (length - 2 * edge) / unitsPerPixel / pixels);
        return std::array{Vector2{0, side}, Vector2{0.5f - middle / 2, middle},
                          Vector2{1 - side, side}};  // from, length
    };
    const auto x = cuts(place.x, place.width), y = cuts(place.y, place.height);
    const auto u = parts(float(texture.width()), place.width), v = parts(float(texture.height()), place.height);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column)
            paint.rectangle(&texture, {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]},
                            {u[column].x, v[row].x, u[column].y, v[row].y});
}

void Image::paintTiled(const WidgetPaint& paint, const Texture& texture, const Rect& place) const {
    const float width = float(texture.width()) * unitsPerPixel, height = float(texture.height()) * unitsPerPixel;
    // Tiles of 1 by 1 on 200 by 200 would be 40000. A tile without size also ends here if the
    // place has any area, before a step of 0 could keep the loops from ending.
    if (width * height * kMostTiles < place.width * place.height) return paint.rectangle(&texture, place);
    for (float y = place.y; y < place.top(); y += height)
        for (float x = place.x; x < place.right(); x += width) {
            // The last tile is cut, not squeezed: tiles of 10 on a width of 25 end with half a
            // tile, 5 wide.
            const float part = std::min(1.0f, (place.right() - x) / width),
                        rise = std::min(1.0f, (place.top() - y) / height);
            paint.rectangle(&texture, {x, y, part * width, rise * height}, {0, 0, part, rise});
        }
}

void Image::paintSoft(const WidgetPaint& paint, const Texture& texture, const Rect& place) {
    constexpr int kSteps = 16, kSide = kSteps + 1;
    // The colours are sampled once for a texture, and again when another one is shown.
    if (softened_ != &texture) {
        softened_ = &texture;
        softColors_.clear();
        const Picture& picture = texture.picture();
        // Step 0 reads the first pixel and step 16 the last; in a width of 33 each step goes on by
        // 2.
        const auto pixel = [](int step, int length) { return (length - 1) * step / kSteps; };
        for (int y = 0; y < kSide; ++y)
            for (int x = 0; x < kSide; ++x)
                softColors_.push_back(picture.at(pixel(x, picture.width()), pixel(y, picture.height())).color());
    }
    std::array<PaintCorner, kSide * kSide> corners;
    std::array<std::uint32_t, kSteps * kSteps * 6> triangles;
    for (std::uint32_t i = 0; i < corners.size(); ++i) {
        const Vector2 part{float(i % kSide) / kSteps, float(i / kSide) / kSteps}, point = within(place, part);
        corners[i] = {paint.toPainter.point({point.x, point.y, 0}), part, Pixel(paint.color * softColors_[i])};
    }
    // `i` is the lower left corner of a cell. The bound leaves out the top row and the test the
    // right column, so 16 * 16 cells of 6 fill `triangles` exactly.
    for (std::uint32_t i = 0, at = 0; i < corners.size() - kSide; ++i)
        if (i % kSide != kSteps)
            for (const std::uint32_t corner : {0, kSide, kSide + 1, 0, kSide + 1, 1}) triangles[at++] = i + corner;
    paint.painter.triangles(nullptr, corners, triangles);
}

void Image::paintPart(const WidgetPaint& paint, const Texture* texture, const Rect& place) const {
    const float amount = clamp01(fillAmount);
    // Place and picture are cut alike, so the picture is uncovered rather than squeezed. A quarter
    // from right to left on a width of 200 shows the last 50, with u from 0.75.
    const auto part = [&](const Rect& uv) {
        const Vector2 corner = within(place, {uv.x, uv.y});
        paint.rectangle(texture, {corner.x, corner.y, uv.width * place.width, uv.height * place.height}, uv);
    };
    switch (fillWay) {
        case FillWay::leftToRight:
            return part({0, 0, amount, 1});
        case FillWay::rightToLeft:
            return part({1 - amount, 0, amount, 1});
        case FillWay::bottomToTop:
            return part({0, 0, 1, amount});
        case FillWay::topToBottom:
            return part({0, 1 - amount, 1, amount});
        case FillWay::clockwise:
        case FillWay::counterclockwise:
            return paintSector(paint, texture, place, amount);
    }
}

/// A slice of a pie whose rim is the rectangle, from the top on.
void Image::paintSector(const WidgetPaint& paint, const Texture* texture, const Rect& place, float amount) const {
    if (amount == 0) return;
    // Centre, top, four corners and the end on the rim make 7 points at most, and a fan of 5
    // triangles.
    std::array<PaintCorner, 7> corners;
    std::array<std::uint32_t, 15> triangles;
    std::uint32_t count = 0;
    const auto add = [&](Vector2 point) {
        // The slice is worked out clockwise and mirrored here. The picture itself is not mirrored,
        // since place and uv share the point.
        if (fillWay == FillWay::counterclockwise) point.x = 1 - point.x;
        const Vector2 inSpace = within(place, point);
        corners[count++] = {paint.toPainter.point({inSpace.x, inSpace.y, 0}), point, Pixel(paint.color)};
    };
    add({0.5f, 0.5f});
    add({0.5f, 1});
    constexpr std::array<Vector2, 4> square{{{1, 1}, {1, 0}, {0, 0}, {0, 1}}};
    // The corners lie at 1/8, 3/8, 5/8 and 7/8 of the turn. Half a turn passes two of them; at
    // exactly 1/8 the end point itself is the corner.
    for (std::size_t i = 0; i < 4 && float(i) / 4 + 0.125f < amount; ++i) add(square[i]);
    // The angle runs clockwise from the top, so x takes the sine. Dividing by the greater part
    // stretches the direction to the rim: half a turn ends at 0.5, 0.
    const float angle = amount * 2 * kPi, x = std::sin(angle), y = std::cos(angle),
                reach = 0.5f / std::max(std::fabs(x), std::fabs(y));
    add({0.5f + x * reach, 0.5f + y * reach});
    for (std::uint32_t i = 0; i + 2 < count; ++i)
        triangles[i * 3] = 0, triangles[i * 3 + 1] = i + 1, triangles[i * 3 + 2] = i + 2;
    if (!texture)
        for (PaintCorner& corner : corners) corner.uv = GlyphAtlas::current().solid();
    paint.painter.triangles(texture ? texture : &GlyphAtlas::current().texture(), std::span(corners).first(count),
                            std::span(triangles).first((count - 2) * 3));
}

}  // namespace engine
