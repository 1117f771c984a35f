#pragma once
#include "player/guns/RadialGun.h"

namespace game {

/// A fan of bullets on the player's side.
class Player360Gun : public RadialGun {
public:
    Routine zoomly() override { return fireFromAnywhere(); }
};

}  // namespace game
