#pragma once
#include "engine/core/Component.h"

namespace game {

/// Stands somewhere else on its tile each time a landscape is laid out. It moves a parent that it makes for itself, so
/// that its own motion goes on undisturbed.
class VJRandomPlacer : public Component {
public:
    Vector3 placementMagnitude{1, 1, 1}, rotationMagnitude{1, 1, 1};  // at most so far either way

    void created() override;
    void actitvateSecondaryTerrainFeatures();

private:
    Ref<SceneObject> secondaryTarget;
};

}  // namespace game
