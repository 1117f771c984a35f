/*
 * Lends textures of the screen's size to cameras and shows them on an image over the panels. An
 * overlay takes a spare texture when enabled and gives it back when disabled, so later bursts use
 * the same ones again.
 */
#include "progression/rewards/BurstOverlay.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/interface/RawImage.h"

namespace game {

COMPONENT(BurstOverlay) {
    FIELD(theCamera);
    FIELD(image);
}

void BurstOverlay::enabled() {
    if (theCamera && image) image->texture = fitToScreen(*theCamera);
}

void BurstOverlay::disabled() {
    // The exchange also clears the camera's target, so a texture among the spares is no longer
    // drawn into by this camera.
    if (theCamera && theCamera->target) spareFilms->push_back(std::exchange(theCamera->target, nullptr));
}

Ref<RenderTexture> BurstOverlay::fitToScreen(Camera& camera) {
    if (!camera.target) {
        // The size of 1 by 1 does not last: the line below the block sets the real one, for reused
        // textures as well.
        if (spareFilms->empty()) spareFilms->emplace_back(RenderTexture::make(1, 1));
        camera.target = spareFilms->back();
        spareFilms->pop_back();
    }
    camera.target->size = {float(std::max(Screen::width(), 1)), float(std::max(Screen::height(), 1))};
    return camera.target;
}

void BurstOverlay::prepareFilm() {
    if (!spareFilms->empty()) return;
    RenderTexture& film = RenderTexture::make(std::max(Screen::width(), 1), std::max(Screen::height(), 1));
    film.surface();
    spareFilms->emplace_back(film);
}

}  // namespace game
