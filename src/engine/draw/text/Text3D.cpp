/*
 * Lays out a text around its object's origin and paints it at the size the camera gives it. The
 * layout is made when it is first asked for and kept until text or style differ, so both bounds
 * and painting go through `layout()` first.
 */
#include "engine/draw/text/Text3D.h"

#include "engine/draw/Camera.h"

namespace engine {

COMPONENT(Text3D) {
    BASE(Renderer);
    FIELD(text);
    FIELD(font);
    FIELD(size);
    FIELD(color);
    FIELD(anchor);
}

/// In a room without any size, so that its anchor stands on the object.
const TextLayout& Text3D::layout() const {
    TextStyle style;
    style.font = font ? font.get() : &Font::standard();
    style.size = size / (style.font->ascent() + style.font->descent());
    style.anchor = anchor;
    style.wraps = false;
    if (style != laidStyle_ || text != laidText_) {
        painted_.layout.lay(text, style, {});
        painted_.changed();
        laidStyle_ = style, laidText_ = text;
    }
    return painted_.layout;
}

Bounds Text3D::bounds() const {
    const Vector2 extent = layout().extent();
    // For middleCenter, number 4, column and row are both 1: an extent of 4 by 2 gives left -2 and
    // top 1.
    const float left = -extent.x * float(int(anchor) % 3) / 2, top = extent.y * float(int(anchor) / 3) / 2;
    Bounds box{object().toWorld(Vector3{left, top, 0}), {}};
    for (const Vector2 corner :
         {Vector2{left + extent.x, top}, {left, top - extent.y}, {left + extent.x, top - extent.y}})
        box.include(object().toWorld(Vector3{corner.x, corner.y, 0}));
    return box;
}

void Text3D::paint(Painter& painter, const Camera& camera) {
    layout();
    const Vector3 place = object().position();
    // How long one world unit appears at the object, measured along the camera's up so that
    // turning the object does not change it.
    const float unit = distance(camera.worldToScreen(place), camera.worldToScreen(place + camera.object().up()));
    painted_.paint(painter, object().toWorld(), color, unit * object().worldScale().y);
}

}  // namespace engine
