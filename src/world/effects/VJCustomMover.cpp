/*
 * Flies its object along its own forward axis while turning it at a rate read from a curve. start
 * draws one of the curves and one axis, and update keeps to them, so copies can wander
 * differently. A pause halts flight, turn and curve together.
 */
#include "world/effects/VJCustomMover.h"

#include "engine/core/Random.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "world/effects/ForWeeks.h"

namespace game {

COMPONENT(VJCustomMover) {
    FIELD(angleOverTime);
    FIELD(axis);
    FIELD(speed);
}

void VJCustomMover::start() {
    angleOverTimeToUse = Random::range(0, int(angleOverTime.size()));
    axisToUse = SystemHelper::randomElement(axis);
}

void VJCustomMover::update() {
    const Ref<GameController> game = GameController::instance();
    if (game->gameIsPaused) return;
    SceneObject& self = object();
    const float time = Time::delta * game->GetGamePlaySpeed();
    // Without a curve or an axis it flies straight on.
    if (!angleOverTime.empty() && !axis.empty()) {
        const Curve& angle = angleOverTime[std::size_t(angleOverTimeToUse)];
        const float rotation = angle(lerpValue);
        // The place on the curve moves with plain frame time; only the turn and the flight scale
        // with the play speed.
        lerpValue = further(angle, lerpValue, Time::delta);
        self.turnBy(Quaternion::aroundAxis(rotation * time, axisToUse));
    }
    self.setPosition(self.position() + self.forward() * (speed * time));
}

}  // namespace game
