/*
 * Gives a graphic its rectangle and paints flat or textured rectangles for widgets. The corners go
 * from the widget's own space through toPainter to the painter; a small rectangle without a
 * texture borrows a plain spot of the glyph atlas.
 */
#include "engine/interface/Graphic.h"

#include <cmath>

#include "engine/draw/Painter.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/interface/WidgetRect.h"

namespace engine {

COMPONENT(Graphic) {
    FIELD(color);
    FIELD(catchesPointer);
    MESSAGE(setAlpha);
}

WidgetRect& Graphic::rect() const {
    if (const Ref<WidgetRect> known = object().component<WidgetRect>()) return *known;
    return object().add<WidgetRect>();
}

float WidgetPaint::sizeOf(const Rect& place) const {
    const auto& m = toPainter.m;
    // A scale counts twice in an area, hence the square. Otherwise the determinant tells how much
    // the matrix enlarges areas, and it is negative where the matrix mirrors: doubling both ways
    // gives 4.
    const float unit =
        pixelsPerUnit > 0 ? pixelsPerUnit * pixelsPerUnit : std::fabs(m[0][0] * m[1][1] - m[0][1] * m[1][0]);
    return place.width * place.height * unit;
}

void WidgetPaint::rectangle(const Texture* texture, const Rect& place, const Rect& uv) const {
    const Pixel paint(color);
    Rect part = uv;
    // Drawn from the texture of the letters, plain widgets and texts go out together. Where the processor draws, that
    // is dear for large ones.
    constexpr float kLarge = 10000;  // pixels
    if (!texture && sizeOf(place) < kLarge) {
        const GlyphAtlas& atlas = GlyphAtlas::current();
        texture = &atlas.texture();
        // Without width and height, the four corners read the same point of the atlas.
        part = {atlas.solid().x, atlas.solid().y, 0, 0};
    }
    const auto corners = painter.quads(texture, 1);
    corners[0] = {toPainter.point({place.x, place.y, 0}), {part.x, part.y}, paint};
    corners[1] = {toPainter.point({place.x, place.top(), 0}), {part.x, part.top()}, paint};
    corners[2] = {toPainter.point({place.right(), place.top(), 0}), {part.right(), part.top()}, paint};
    corners[3] = {toPainter.point({place.right(), place.y, 0}), {part.right(), part.y}, paint};
}

}  // namespace engine
