#pragma once
#include "engine/core/Component.h"

namespace game {

/// Turns the model of a slot slowly, as long as the player owns it.
class CharacterHeadSpinner : public Component {
public:
    float speed = -10;  // degrees a second
    Vector3 axis = Vector3::up;
    bool enableSecondaryMovement = true;
    float yRot = 180;  // where it rests: as it stands at the start

    void start() override { yRot = object().localEulerAngles().y; }
    void update() override;
    void resetHeadRotation() { resetHeadRotation(0, yRot); }
    void resetHeadRotation(float x, float y) { object().setLocalEulerAngles({x, y, 0}); }
    void activateSecondaryMovement(bool active);
};

}  // namespace game
