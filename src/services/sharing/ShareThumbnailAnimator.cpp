/*
 * Hides the thumbnail below its place before the panel moves in, then lets a loot roll decide
 * whether it springs up at a random tilt.
 */
#include "services/sharing/ShareThumbnailAnimator.h"

#include "config/LootDropTableController.h"
#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(ShareThumbnailAnimator) {
    FIELD(yOffset);
    FIELD(movementTarget);
    FIELD_NAMING(showmeLootTable, "loot table");
    FIELD(angleExtent);
    FIELD(bounceCurve);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void ShareThumbnailAnimator::panelWillMoveIn() {
    // A jump still running would go on moving the target after it was put back.
    stop(jump_);
    movementTarget->setLocalPosition({0, -yOffset, 0});
}

void ShareThumbnailAnimator::panelDidMoveIn() {
    if (!MathfExtensions::parseBool(LootDropTableController::instance().dropLoot(showmeLootTable))) return;
    movementTarget->setLocalRotation(Quaternion::euler({0, 0, Random::range(-angleExtent, angleExtent)}));
    jump_ = AnimationHelper::lerpMe(
        this, 0.7f, bounceCurve, [target = movementTarget, from = movementTarget->localPosition()](float part) {
            // Without clamping the curve may overshoot: from -300, a part of 1.1 gives 30, just
            // above the resting place.
            target->setLocalPosition({from.x, AnimationHelper::lerpNoClamp(from.y, 0, part), from.z});
        });
}

}  // namespace game
