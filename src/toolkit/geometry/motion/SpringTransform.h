#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// Hangs on springs between other objects.
class SpringTransform : public Component {
public:
    std::vector<Ref<SceneObject>> positions;
    float mass = 0.1f;   // without any it does not move
    float damp = 0.95f;  // what is left of its velocity after each frame, however long that is
    float k = 0.22f;
    bool useGravity = true;
    float gravitymultiplyer = 0.25f;
    bool maintainDistance = false;  // by the distances at the start
    bool drawGizmos = false;

    Vector3 velocity, acceleration;

    void start() override;
    void update() override;
    void drawGuides();

private:
    /// Its own place when nothing pulls.
    Vector3 goal() const;

    std::vector<float> distances;
};

}  // namespace Tessera
