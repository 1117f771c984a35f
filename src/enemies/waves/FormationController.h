#pragma once
#include "engine/core/Component.h"

namespace game {

/// A decoration: after two seconds three planes stand at its place, fanned out.
class FormationController : public Component {
public:
    Ref<SceneObject> planeBlueprint;
    float zRotAdjust = 10;  // degrees between two planes

    void start() override { run(placePlanes()); }

private:
    Routine placePlanes();
};

}  // namespace game
