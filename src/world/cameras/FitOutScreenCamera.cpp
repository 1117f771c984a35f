/*
 * Leads a camera from the place it had when created to the main camera's place and back, enabled
 * for the hangar and disabled once it has arrived in play. A flag tells which end it is at or
 * heading for, so asking for the same end again starts no new move.
 */
#include "world/cameras/FitOutScreenCamera.h"

#include "engine/draw/Camera.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(FitOutScreenCamera) {
    FIELD(mainCameraTransform);
    MESSAGE(slewToFitOutPosition);
    MESSAGE(slewToPlayPosition);
}

namespace {
constexpr float kSlewTime = 1.5f;
}

Ref<Camera> FitOutScreenCamera::camera() const { return object().component<Camera>(); }

void FitOutScreenCamera::created() {
    startPosition = object().position();
    startRotation = object().rotation();
    inFitoutPosition = true;
    if (camera()) camera()->setEnabled(true);
}

void FitOutScreenCamera::slewToFitOutPosition() {
    // A move still running the other way would fight this one over the position.
    stopAll();
    if (inFitoutPosition) return;
    inFitoutPosition = true;
    if (camera()) camera()->setEnabled(true);
    AnimationHelper::lerpMe(this, kSlewTime, [this](float t) {
        t = std::clamp(t, 0.0f, 1.0f);
        // Starts from wherever the camera is, so turning back halfway makes no jump.
        object().setPosition(lerp(object().position(), startPosition, t));
        object().setRotation(slerp(object().rotation(), startRotation, t));
    });
}

void FitOutScreenCamera::slewToPlayPosition() {
    stopAll();
    if (!inFitoutPosition || !mainCameraTransform) return;
    inFitoutPosition = false;
    AnimationHelper::lerpMe(
        this, kSlewTime,
        [this](float t) {
            t = std::clamp(t, 0.0f, 1.0f);
            // The goal is read anew on each step, so a main camera that moves meanwhile is still
            // met at t = 1.
            object().setPosition(lerp(startPosition, mainCameraTransform->position(), t));
            object().setRotation(slerp(startRotation, mainCameraTransform->rotation(), t));
        },
        [this] {
            if (camera()) camera()->setEnabled(false);
        });
}

}  // namespace game
