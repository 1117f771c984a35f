/*
 * Each frame casts rays through the two upper corners of the view and turns the object towards a
 * point between the hits, chosen by its own place across the screen.
 */
#include "player/battery/ForwardFiringTargetControl.h"

#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"

namespace game {

COMPONENT(ForwardFiringTargetControl) {}

void ForwardFiringTargetControl::update() {
    const float x = Camera::main()->worldToViewport(object().position()).x;
    object().lookAt(lerp(pointUnder({0, 1}), pointUnder({1, 1}), x));
}

Vector3 ForwardFiringTargetControl::pointUnder(Vector2 viewportPoint) const {
    constexpr float kReach = 150;
    // Only the playerInput layer counts, and a surface more than 150 units away is a miss.
    const auto hit =
        Physics::current().nearest(Camera::main()->viewportRay(viewportPoint), kReach, layers("playerInput"));
    return hit ? hit->point : object().position();
}

}  // namespace game
