#pragma once
#include "engine/core/Component.h"

namespace game {

/// Drifts by below the plane. While it hides the ground the landscape changes, which is no pretty sight.
class CloudBank : public Component {
public:
    Ref<SceneObject> clouds;  // hidden until they pass
    float speed = 24;
    float comesFrom = 40, hidesAllAt = 10, leavesAt = -40;  // places along z

    void start() override;

private:
    void clear();
    void changeLandscape();
    Routine pass();
    Routine driftTo(float z);
};

}  // namespace game
