#include "engine/interface/Graphic.h"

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

void WidgetPaint::rectangle(const Texture* texture, const Rect& place, const Rect& uv) const {
    const Pixel paint(color);
    Rect part = uv;
    if (!texture) {  // drawn from the texture of the letters, plain widgets and texts go out together
        const GlyphAtlas& atlas = GlyphAtlas::current();
        texture = &atlas.texture();
        part = {atlas.solid().x, atlas.solid().y, 0, 0};
    }
    const auto corners = painter.quads(texture, 1);
    corners[0] = {toPainter.point({place.x, place.y, 0}), {part.x, part.y}, paint};
    corners[1] = {toPainter.point({place.x, place.top(), 0}), {part.x, part.top()}, paint};
    corners[2] = {toPainter.point({place.right(), place.top(), 0}), {part.right(), part.top()}, paint};
    corners[3] = {toPainter.point({place.right(), place.y, 0}), {part.right(), part.y}, paint};
}

}  // namespace engine
