/*
 * Each update sets the camera's orthographic size to half the rect's scaled height: 1080 units at
 * scale 0.01 give 5.4.
 */
#include "world/cameras/OrthoCameraToUICameraSizeMatcher.h"

#include "engine/draw/Camera.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(OrthoCameraToUICameraSizeMatcher) {
    FIELD(theCamera);
    FIELD(uiRect);
}

void OrthoCameraToUICameraSizeMatcher::update() {
    if (theCamera && uiRect) theCamera->orthographicSize = uiRect->height() * uiRect->object().localScale().x * 0.5f;
}

}  // namespace game
