/*
 * Fits a textured surface to the camera's view and scrolls the texture each frame. update looks
 * for the material until there is one, and fits again when the aspect ratio changes.
 */
#include "world/sky/BackgroundTileAnimator.h"

#include "engine/draw/Camera.h"
#include "engine/draw/models/Renderer.h"
#include "world/sky/TextureScroll.h"

namespace game {

COMPONENT(BackgroundTileAnimator) {
    FIELD(tiles);
    FIELD(myCamera);
    FIELD(xSpeed);
    FIELD(ySpeed);
    FIELD(preserveAspect);
    FIELD(aspectWidth);
    FIELD(aspectHeight);
    FIELD(farClipOffset);
    MESSAGE(placeAndSize);
}

void BackgroundTileAnimator::enabled() {
    const Ref<Renderer> renderer = object().component<Renderer>();
    mat = renderer ? renderer->material() : nullptr;
    if (mat) placeAndSize();
}

void BackgroundTileAnimator::update() {
    if (!mat) enabled();
    if (!mat) return;
    if (myCamera && myCamera->aspectRatio() != fittedAspect_) placeAndSize();  // the window has another shape
    mat->textureOffset = uvOffset = scrolled(uvOffset, xSpeed, ySpeed);
}

void BackgroundTileAnimator::placeAndSize() {
    if (!myCamera || myCamera->pixelRect().width < 0.1f) return;
    fittedAspect_ = myCamera->aspectRatio();
    // With an offset of -0.1 and a far plane of 1000 this is 900; beyond the far plane the picture
    // would be clipped.
    const float far = myCamera->farPlane * (1 + farClipOffset);
    const Vector3 corner = myCamera->viewportToWorld({1, 0, far});
    const float width = distance(myCamera->viewportToWorld({0, 0, far}), corner);
    const float height = distance(corner, myCamera->viewportToWorld({1, 1, far}));
    Vector3 size{width, height, 1};
    // Only the longer side grows, so the view stays covered. At 100 to 200 the height doubles
    // while the number of repeats stays, which makes each picture twice as high as wide.
    if (preserveAspect && aspectHeight > aspectWidth)
        size.y *= aspectHeight / aspectWidth;
    else if (preserveAspect)
        size.x *= aspectWidth / aspectHeight;
    // By way of the camera, since it may have been taken out from below it.
    object().setPosition(myCamera->object().toWorld({0, 0, far - 0.01f}));
    object().setLocalScale(size);
    uvOffset = {};
    // Taken from the unstretched size: a 16 to 9 view with 5 tiles gets about 8.9 across.
    if (mat) mat->textureScale = {width / height * tiles, tiles};
}

}  // namespace game
