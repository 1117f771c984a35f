#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace game {

class AutoGun;

/// Lets a gun outside the firing ring run for a while. An upgrade calls `runFor`.
class GunTimer : public Component {
public:
    Ref<AutoGun> gun;
    float warningTime = 2;  // seconds before the end
    SoundEventType runningSound = SoundEventType::none;
    float soundInterval = 0.5f;  // seconds

    void start() override;

    /// From now on; a pause does not count.
    void runFor(float time);

private:
    Routine countDown(float time);
    void switchOff();

    bool isRunning_ = false;
};

}  // namespace game
