#pragma once
#include "engine/core/Component.h"

namespace game {

/// Bobs and sways about its place.
class VJFloaty : public Component {
public:
    Vector3 speed{1, 1, 1}, magnitude{1, 1, 1};
    float rotationSpeed = 0, rotationMagnitude = 0;
    bool randomTweakage = true;  // so that no two of them sway alike
    bool moveOnStart = true;

    void start() override;
    void update() override;
    void activateSecondaryMovement(bool active);

private:
    Vector3 rot, pos;  // where it sways about
    double phase = 0;  // seconds
    bool enableSecondaryMovement = true;
};

}  // namespace game
