/*
 * Grows and shrinks the marker of a world, and makes it bob once it is large. All markers share
 * `popped`, which holds the one that grew last.
 */
#include "screens/carousel/TerrainNubbin.h"

#include "world/effects/VJFloaty.h"

namespace game {

COMPONENT(TerrainNubbin) {
    FIELD(characterPackID);
    FIELD(floaty);
    FIELD(smallSize);
    FIELD(bigSize);
}

void TerrainNubbin::pop() {
    popped = Ref(this);
    resize(bigSize, AnimationCurveType::easeInEaseOut, [this] { bob(true); });
}

void TerrainNubbin::squish() {
    // Another marker may have popped before this one shrinks, and its claim must stay.
    if (*popped == this) popped = Ref<TerrainNubbin>();
    resize(smallSize, AnimationCurveType::linear, {});
    bob(false);
}

void TerrainNubbin::resize(float size, AnimationCurveType curve, AnimationHelper::Completion completion) {
    // Ends a resize under way; the new one starts from the scale reached so far.
    stopAll();
    AnimationHelper::lerpMe(
        this, 0.05f, AnimationHelper::curveWithType(curve),
        [this, size, from = object().localScale()](float part) {
            object().setLocalScale(lerp(from, Vector3{size, size, size}, part));
        },
        std::move(completion));
}

void TerrainNubbin::bob(bool bobs) {
    if (floaty) floaty->activateSecondaryMovement(bobs);
}

}  // namespace game
