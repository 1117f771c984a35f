/*
 * Plays a sound and a scale animation each time the marker leaves its pool.
 */
#include "enemies/looks/TargetRetical.h"

#include "foundation/AnimationHelper.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(TargetRetical) {
    BASE(ActorThatPools);
    FIELD(scaleTransform);
    FIELD(scaleCurve);
    FIELD(scaleTime);
}

void TargetRetical::OnExitPool(ActorObjectPool&) {
    Scale(scaleTime);
    SoundController::playSoundEvent(SoundEventType::critterMorph);
}

void TargetRetical::Scale(float seconds) {
    // A pooled marker may still have the scale of its last use. The curve then multiplies full
    // size, so a value of 0.5 shows it at half.
    scaleTransform->setLocalScale(Vector3::one);
    AnimationHelper::lerpMe(this, seconds,
                            [this](float part) { scaleTransform->setLocalScale(Vector3::one * scaleCurve(part)); });
}

}  // namespace game
