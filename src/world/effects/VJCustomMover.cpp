#include "world/effects/VJCustomMover.h"

#include "engine/core/Random.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"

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
    if (!angleOverTime.empty() && !axis.empty()) {
        const float rotation = angleOverTime[std::size_t(angleOverTimeToUse)](lerpValue);
        self.setLocalRotation(self.localRotation() * Quaternion::aroundAxis(rotation * time, axisToUse));
    }
    self.setPosition(self.position() + self.forward() * (speed * time));
    lerpValue += Time::delta;
}

}  // namespace game
