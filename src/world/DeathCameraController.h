#pragma once
#include "engine/core/Component.h"

namespace game {

/// Takes the picture of the last moment.
class DeathCameraController : public Component {
public:
    virtual void prepareShot() {}
    virtual void takePhoto() {}
};

}  // namespace game
