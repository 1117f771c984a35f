/*
 * Sends a hook out to an enemy and home again, each way in kHookTravelTime, and then calls the
 * completion. The way out only moves the hook; on the way back the enemy is set to the hook's
 * position at each step.
 */
#include "player/bullets/TowHook.h"

#include <utility>

#include "enemies/EnemyController.h"
#include "gameflow/PlayTime.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(TowHook) {
    FIELD(hookObject);
    FIELD(hookHit);
}

namespace {
constexpr float kHookTravelTime = 0.25f;  // seconds, each way
}

void TowHook::reset() { hookObject->setLocalPosition({}); }

void TowHook::grabAndPull(const Ref<EnemyController>& enemy, std::function<void()> completion) {
    target = enemy;
    finalAction = std::move(completion);
    // Each step starts from where the hook is now, not from home, so it gains on a moving enemy:
    // parts of 0.25 and then 0.5 cover 0.25 and then 0.625 of the way.
    const auto flyOut = [this](float part) {
        // An enemy that has gone back to its pool is parked far away.
        if (target && target->object().isActive())
            hookObject->setPosition(lerp(hookObject->position(), target->object().position(), clamp01(part)));
    };
    changeInPlay(*this, kHookTravelTime, flyOut, [this] { pull(); });
}

void TowHook::pull() {
    if (hookHit != SoundEventType::none) SoundController::playSoundEvent(hookHit);
    const auto comeBack = [this](float part) {
        hookObject->setLocalPosition(lerp(hookObject->localPosition(), {}, clamp01(part)));
        dragTarget();
    };
    changeInPlay(*this, kHookTravelTime, comeBack, [this] {
        // The hook must be exactly at home before the last drag, since that decides where the
        // enemy ends up.
        reset();
        dragTarget();
        // Emptied before the call, so a new grab begun inside the action keeps its own completion.
        if (const auto action = std::exchange(finalAction, nullptr)) action();
    });
}

void TowHook::dragTarget() {
    if (target) target->setOffcoursePosition(hookObject->position());
}

}  // namespace game
