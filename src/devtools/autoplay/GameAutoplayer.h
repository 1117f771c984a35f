#pragma once
#include "engine/core/Component.h"

namespace game {

/// Plays the game by itself. So far it only sets the game up for that.
class GameAutoplayer : public Component {
public:
    void startAutoplayer();
};

}  // namespace game
