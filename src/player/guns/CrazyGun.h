#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Shows a beam while it is on; the beam itself does the harm.
class CrazyGun : public AutoGun {
public:
    std::string gunID;
    Ref<SceneObject> crazyGunObject;  // the beam
    Ref<SceneObject> laserMaterial;   // whose colour warns that the beam will end

    void gunWillPowerdown(float seconds) override;
    void activateShooting(bool shoots) override;
    void stop() override;
    void restart() override;

private:
    Routine pulse();
    void setLaserColor(const Color& color);
};

}  // namespace game
