#pragma once
#include "engine/core/Component.h"

namespace game {

class Bullet;
class PlayerController;
class SaturnMissiles;

/// The pilot fires something else when his charge is let go.
class SpecialCharacterChangeMissile : public Component {
public:
    Ref<Bullet> newMissile;
    Ref<PlayerController> thePlayer;  // none is that of the game

    void specialShouldStart();
    void specialShouldEnd();

private:
    SaturnMissiles& launcher();
};

}  // namespace game
