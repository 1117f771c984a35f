#include "player/wingmen/TimeCat.h"

#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(TimeCat) {
    FIELD(transitionTime);
    FIELD(timeFactor);
    MESSAGE(startWingman);
    MESSAGE(endWingman);
}

void TimeCat::startWingman() {
    stopAll();
    changeTime(this, 1, timeFactor);
}

void TimeCat::endWingman() {
    stopAll();
    changeTime(GameController::instance(), timeFactor, 1);  // it takes longer than the cat stays
}

void TimeCat::changeTime(Component* host, float from, float to) const {
    AnimationHelper::lerpMe(host, transitionTime, [from, to](float part) { currentTimeFactor = lerp(from, to, part); });
}

}  // namespace game
