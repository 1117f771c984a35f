#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Fires where and when chance wants.
class RandomAngleGun : public AutoGun {
public:
    float arcDegreesRandomness = 45;  // to either side
    float intervalRandomness = 2;     // seconds, more or less

    Routine zoomly() override;
    void shootBullet() override;
};

}  // namespace game
