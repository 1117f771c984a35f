#pragma once
#include "engine/core/Component.h"

namespace game {

/// A movement on top of the main one, such as hopping. Its ship or enemy switches it on and off.
class SecondaryMovement : public Component {
public:
    virtual void startMovement() {}
    virtual void stopMovement() {}

    void activateSecondaryMovement(bool active) { active ? startMovement() : stopMovement(); }
    /// Makes itself known to the ship or enemy above it.
    void created() override;
};

}  // namespace game
