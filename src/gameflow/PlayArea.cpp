/*
 * Measures the visible regions and the culling limits from the camera and the scene's markers, for
 * a cache that asks once in a frame. The game controller, its camera and all four markers must be
 * there by then.
 */
#include "gameflow/PlayArea.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "gameflow/GameController.h"

namespace game {

PlayArea::View PlayArea::measureView() {
    const GameController& game = *GameController::instance();
    const Camera& camera = *game.mainCamera;
    const float shape = float(Screen::height()) / float(Screen::width());
    // Height over width. At 2.0 this is about 0.062 on each side, so the screen region is some 12
    // percent wider than the picture; up to 1.8 both are the same.
    const float beside = shape > 1.8f ? (shape / 1.778f - 1) * 0.5f : 0;
    // A backstop of 0.1 leaves the upper 0.9 of the picture as firing range.
    return {.picture = camera.region({0, 0, 1, 1}),
            .screen = camera.region({-beside, 0, 1 + 2 * beside, 1}),
            .firingRange = camera.region({0, game.canShootBackstop, 1, 1 - game.canShootBackstop})};
}

PlayArea::CullingLimits PlayArea::measureCullingLimits() {
    const GameController& game = *GameController::instance();
    return {.lower = game.lowerCullingTransform->position().z,
            .upper = game.upperCullingTransform->position().z,
            .left = game.leftCullingTransform->position().x,
            .right = game.rightCullingTransform->position().x};
}

}  // namespace game
