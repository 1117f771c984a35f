#pragma once
#include <vector>

#include "player/bullets/ExpandingBullet.h"

namespace game {

class AutoGun;

/// Bursts into more bullets where it hits, and again every two seconds for as long as its explosion lasts.
class ExplodingBullet : public ExpandingBullet {
public:
    std::vector<Ref<AutoGun>> guns;

    void explode(const Ref<SceneObject>& hitObject) override;
};

}  // namespace game
