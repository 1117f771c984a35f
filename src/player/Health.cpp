/*
 * Spends damage on the shield first and on health only with what is left over. A hit that leaves
 * the shield off its maximum restarts regenerate, which waits and then refills it over play time.
 * A burst shield also opens a grace period in which takeHit ignores further damage.
 */
#include "player/Health.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "world/effects/VJPulsate.h"

namespace game {

COMPONENT(Health) {
    FIELD(maxHealth);
    FIELD(maxShield);
    FIELD(shieldVisuals);
    FIELD(showShieldsAtLevel);
    FIELD(shieldGenerateAnim);
    FIELD(ShieldPop);
    FIELD(shieldRegenSpeed);
    FIELD(shieldRegenDelay);
    FIELD(shieldLossGracePeriod);
    MESSAGE(raiseShield);
}

float Health::takeHit(float damage) {
    if (playTime() < gracePeriodEndTime) return 0;
    // With shield 2 and health 1, a hit of 3 leaves a rest of -1: the shield ends at 0, health
    // drops to 0 and the ship gets its message.
    const float rest = shield - damage;
    shield = std::max(rest, 0.0f);
    UpdateShieldVisuals();

    float grace = 0;
    // Only a ship with shieldVisuals gets the grace period.
    if (shieldVisuals && shield < showShieldsAtLevel) {
        if (ShieldPop) ShieldPop->play();
        shieldVisuals->setLocalScale({});
        grace = shieldLossGracePeriod;
        gracePeriodEndTime = playTime() + double(grace);
    }
    if (shield != float(maxShield)) {
        // Two routines at once would refill the shield twice as fast.
        stopAll();
        run(regenerate(grace + shieldRegenDelay));
    }
    if (rest < 0) health += rest;
    if (health <= 0) object().send("makeYourPeace");
    return grace;
}

Routine Health::regenerate(float delay) {
    co_await secondsOfPlay(delay);
    while (shield < float(maxShield)) {
        const float before = shield;
        shield = std::min(shield + Time::delta * shieldRegenSpeed, float(maxShield));
        // True only in the step that crosses 1, so the animation starts once per refill.
        if (before < 1 && shield >= 1 && shieldGenerateAnim) shieldGenerateAnim->reset();
        UpdateShieldVisuals();
        co_await secondsOfPlay(0);
    }
    shield = float(maxShield);
}

void Health::raiseShield() {
    shield = std::max(shield, 1.0f);
    if (shieldGenerateAnim) shieldGenerateAnim->reset();
    UpdateShieldVisuals();
}

void Health::restart() {
    health = float(maxHealth);
    shield = float(maxShield);
    gracePeriodEndTime = -1;
    stopAll();
    UpdateShieldVisuals();
}

void Health::UpdateShieldVisuals() {
    if (shieldVisuals)
        shieldVisuals->setActive(GameController::instance()->playerIsActive && shield >= showShieldsAtLevel);
}

}  // namespace game
