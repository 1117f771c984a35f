#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Fires nothing: another object does what it has to do while this gun is on.
class AutoGunDelegate : public AutoGun {
public:
    Ref<SceneObject> delegateObject;

    void gunWillPowerdown(float seconds) override;
    void activateShooting(bool) override {}
    void stop() override;
    void restart() override;
};

}  // namespace game
