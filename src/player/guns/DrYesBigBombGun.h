#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Drops a bomb where the player is, when a boss says so.
class DrYesBigBombGun : public AutoGun {
public:
    std::string gunID;

    void stop() override;
    void restart() override;
    void shootBullet() override;

private:
    Ref<SceneObject> thePlayer;
};

}  // namespace game
