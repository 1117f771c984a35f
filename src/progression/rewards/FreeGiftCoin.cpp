/*
 * Flies one piece of a burst to its counter, as a chain of three routines: shootOut() spreads it,
 * delayedWallet() lets it hang, and goToWallet() carries it to the target and delivers. The target
 * and the two flags are kept in fields and read on the way, while the amount is handed from
 * routine to routine. At the end reset() hides the piece and puts it back, ready for the next
 * explode().
 */
#include "progression/rewards/FreeGiftCoin.h"

#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(FreeGiftCoin) {
    FIELD(extents);
    FIELD(secondaryMovementTarget);
    FIELD(explosionTime);
    FIELD(returnTime);
    FIELD(randomDurationTweak);
    FIELD(individualCoinSound);
}

void FreeGiftCoin::reset() {
    object().setLocalPosition({});
    object().setLocalScale(Vector3::one);
    if (secondaryMovementTarget) secondaryMovementTarget->setLocalPosition({});
    object().setActive(false);
}

void FreeGiftCoin::explode(const Ref<SceneObject>& target, bool creditWallet, bool stepTicketDisplay,
                           int incrementAmount, std::optional<Vector3> start) {
    walletTarget = target;
    shouldWalletBeIncrmentedFromCoin = creditWallet;
    shouldTicketDisplayBeIncrimented = stepTicketDisplay;
    object().setLocalEulerAngles({0, Random::range(-50.0f, 50.0f), Random::range(-25.0f, 25.0f)});  // none spin in step
    object().setActive(true);
    // Ends a flight that is still under way, so that a piece launched again does not deliver for
    // both.
    stopAll();
    run(shootOut(start.value_or(Vector3()), incrementAmount));
}

Routine FreeGiftCoin::shootOut(Vector3 from, int incrementAmount) {
    const Vector3 offset{Random::range(-extents.x, extents.x), Random::range(-extents.y, extents.y), 0};
    // Up to 10% either way: 0.3 s becomes 0.27 to 0.33. longestLife() allows for the upper end
    // with its factor 1.1.
    const float duration = explosionTime * (1 + Random::range(-0.1f, 0.1f));
    const Curve& curve = AnimationHelper::curveWithType(AnimationCurveType::easeOut);
    for (float time = 0; time < duration; time += Time::delta) {
        object().setLocalPosition(from + offset * curve.at(time / duration));
        co_await nextFrame();
    }
    // The loop stops before it has sampled the curve at 1, so the end point is set here.
    object().setLocalPosition(from + offset);
    run(delayedWallet(incrementAmount));
}

Routine FreeGiftCoin::delayedWallet(int incrementAmount) {
    co_await seconds(Random::range(0.35f, kLongestHover));
    run(goToWallet(incrementAmount));
}

Routine FreeGiftCoin::goToWallet(int incrementAmount) {
    constexpr float kSwelling = 0.3f;  // of the flight
    const float tweak = randomDurationTweak > 0.001f ? Random::range(-randomDurationTweak, randomDurationTweak) : 0;
    const float duration = returnTime + tweak;
    const Vector3 from = object().position();
    const Curve& ease = AnimationHelper::curveWithType(AnimationCurveType::easeInEaseOut);
    // The target's position is read again in each frame, so a moving counter is still hit. If the
    // target goes away, the flight ends early and the amount is delivered all the same.
    for (float time = 0; time < duration && walletTarget; time += Time::delta) {
        const float done = time / duration;
        // Swells from 1 to 1.5 in the first 30% of the flight, then shrinks evenly to 0.5. At done
        // = 0.65 it is 1.5 - 0.35 / 0.7 = 1.
        const float size =
            done < kSwelling ? 1 + 0.5f * ease.at(done / kSwelling) : 1.5f - (done - kSwelling) / (1 - kSwelling);
        object().setLocalScale(Vector3::one * size);
        object().setPosition(AnimationHelper::lerpNoClamp(from, walletTarget->position(), ease.at(done)));
        co_await nextFrame();
    }
    if (shouldWalletBeIncrmentedFromCoin) EconomyController::incrementWallet(incrementAmount);
    if (shouldTicketDisplayBeIncrimented) post("PlayerGoldenTicketUpdateIncrementally", incrementAmount);
    SoundController::playSoundEvent(individualCoinSound);
    // Has to come last, because hiding the piece also ends this routine.
    reset();
}

}  // namespace game
