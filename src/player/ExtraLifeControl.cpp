/*
 * Keeps one extra life and shows whether it is there. reset grants it anew, and consumeExtraLife
 * spends it and sends the spinning model towards the camera.
 */
#include "player/ExtraLifeControl.h"

#include "config/EnvironmentController.h"
#include "engine/draw/Camera.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(ExtraLifeControl) {
    FIELD(regularGeometry);
    FIELD(spinningGeometry);
    MESSAGE(reset);
}

// Needs both the entitlement from the environment and a life not yet spent.
bool ExtraLifeControl::hasExtraLife() const {
    return EnvironmentController::boolForKey("player has extra life") && lifeCount > 0;
}

void ExtraLifeControl::reset() {
    lifeCount = 1;
    spinningGeometry->setActive(false);
    regularGeometry->setActive(hasExtraLife());
}

void ExtraLifeControl::consumeExtraLife() {
    --lifeCount;
    ZDebug::Log("AAAAAAHHHH!");
    spinningGeometry->setActive(true);
    regularGeometry->setActive(false);
    const Vector3 from = spinningGeometry->position();
    // The target lies 0.2 beside the camera, on the other side: a model at positive x aims at the
    // negative side.
    const Vector3 to = Camera::main()->object().position() + Vector3{from.x > 0 ? -0.2f : 0.2f, 0, 0};
    AnimationHelper::lerpMe(
        this, 0.7f, [this, from, to](float part) { spinningGeometry->setPosition(lerp(from, to, part)); },
        [this] {
            spinningGeometry->setLocalPosition({});
            spinningGeometry->setActive(false);
        });
}

}  // namespace game
