#pragma once
#include "player/guns/PlayerGun.h"

namespace game {

/// Its muzzles take turns, each with a bullet of its own.
class PlayerGunMultiBullet : public PlayerGun {
public:
    std::vector<Ref<Bullet>> bulletBlueprints;  // by muzzle; where there is none it is the ordinary one

    void shootBullet() override;

private:
    int bulletToShootThisTime = 0;
};

}  // namespace game
