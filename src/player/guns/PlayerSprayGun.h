#pragma once
#include "player/guns/SprayGun.h"

namespace game {

/// Swings to and fro on the player's side, and each bullet is heard.
class PlayerSprayGun : public SprayGun {
public:
    Routine zoomly() override { return fireFromAnywhere(); }

protected:
    void shootOneOfSpray() override;
};

}  // namespace game
