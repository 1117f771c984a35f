/*
 * start() sets once how many pictures the widget shows, and update() then shifts the picture frame
 * by frame through scrolled(), without touching that size.
 */
#include "world/sky/RawImageUVAnimator.h"

#include "engine/interface/RawImage.h"
#include "engine/interface/WidgetRect.h"
#include "world/sky/TextureScroll.h"

namespace game {

COMPONENT(RawImageUVAnimator) {
    FIELD(tiles);
    FIELD(xSpeed);
    FIELD(ySpeed);
}

void RawImageUVAnimator::start() {
    theImage = object().component<RawImage>();
    const Ref<WidgetRect> rect = object().component<WidgetRect>();
    // A height of zero would be divided by below. The size then stays as it was, but the picture
    // still slides.
    if (!theImage || !rect || rect->height() <= 0) return;
    // With 3 tiles, a widget 200 wide and 100 high shows 6 pictures across and 3 down, so a square
    // picture stays square.
    theImage->uv.width = tiles * rect->width() / rect->height();
    theImage->uv.height = tiles;
}

void RawImageUVAnimator::update() {
    if (!theImage) return;
    const Vector2 offset = scrolled({theImage->uv.x, theImage->uv.y}, xSpeed, ySpeed);
    theImage->uv.x = offset.x;
    theImage->uv.y = offset.y;
}

}  // namespace game
