#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class PlayerGun;

/// One slot of the ship's firing ring.
class FiringSequenceItem {
public:
    Ref<PlayerGun> mainGun;
    std::vector<Ref<PlayerGun>> guns;  // beside it; one gun may be there more than once

    /// Each gun fires once.
    void shoot(float bulletsPerSecond) const;
    bool isBetterThan(const PlayerGun& gun) const;
    bool isTheSameGun(const PlayerGun& gun) const;
    void clear();
    void addGun(const Ref<PlayerGun>& gun) { guns.push_back(gun); }
    void setMainGun(const Ref<PlayerGun>& gun) { mainGun = gun; }
    /// As "gun [side gun,side gun]".
    std::string description() const;
};

}  // namespace game
