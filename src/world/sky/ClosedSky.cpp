/*
 * On each late update the root canvas's camera gets the canvas's distance as its sight while the
 * backdrop's alpha is at least 1, and 0 otherwise or on disabling.
 */
#include "world/sky/ClosedSky.h"

#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"

namespace game {

COMPONENT(ClosedSky) { FIELD(fading); }

bool ClosedSky::isWhole() const { return fading && fading->alpha >= 1; }

void ClosedSky::closeSight(bool close) {
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    if (canvas && canvas->camera) canvas->camera->sight = close ? canvas->distance : 0;
}

}  // namespace game
