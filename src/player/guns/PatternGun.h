#pragma once
#include <vector>

#include "player/battery/GunshotKeyframe.h"
#include "player/guns/AutoGun.h"

namespace game {

/// Fires a pattern that is written shot by shot, over and over.
class PatternGun : public AutoGun {
public:
    std::vector<GunshotKeyframe> pattern;
    bool isPlayer = false;  // fires from anywhere

    Routine zoomly() override;
    void shootOnce() override;
    void shootBullet() override;

private:
    Routine playOnce();
    /// Up to the time of the first shot.
    Routine waitForFirstShot();
    void shootKeyframe(const GunshotKeyframe& keyframe);

    Ref<Bullet> patternBullet;  // of the shot that is due
};

}  // namespace game
