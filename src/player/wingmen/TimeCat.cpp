/*
 * Moves the shared time factor gradually to the lowest timeFactor of the cats that are slowing, or
 * to 1 when none is. Each start or end works out the target anew.
 */
#include "player/wingmen/TimeCat.h"

#include <algorithm>

#include "engine/core/World.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(TimeCat) {
    FIELD(transitionTime);
    FIELD(timeFactor);
    MESSAGE(startWingman);
    MESSAGE(endWingman);
}

void TimeCat::setSlows(bool slows) {
    slows_ = slows;
    float factor = 1;
    for (const TimeCat* cat : World::current().findAll<TimeCat>())
        if (cat->slows_) factor = std::min(factor, cat->timeFactor);
    // The way back takes longer than the cat stays, and goes on after a death.
    AnimationHelper& host = *AnimationHelper::Instance();
    // Two changes with different targets would pull the shared factor to and fro.
    host.stop(*change_);
    // By default (1 - 0.7) / 2 = 0.15 per second, so the whole way takes 2 seconds.
    change_ = host.run(headFor(factor, (1 - timeFactor) / transitionTime));
}

Routine TimeCat::headFor(float factor, float speed) {
    while (*currentTimeFactor != factor) {
        co_await secondsOfPlay(0);
        const float step = speed * Time::delta;
        // The last step lands exactly on the target, which the != above needs to end the loop.
        currentTimeFactor = std::clamp(factor, *currentTimeFactor - step, *currentTimeFactor + step);
    }
}

}  // namespace game
