#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// What a point of a grid knows of its place in it, for tools that even the grid out.
class AverageTransformPositions : public Component {
public:
    float radius = 3;
    bool lockPosition = false, lockX = false, lockZ = false;  // on the border

    std::vector<Ref<SceneObject>> allTransforms;
    std::vector<Ref<SceneObject>> transformsToWatch;  // its neighbours along the two axes

    /// By their names; one that is not like "03_12" throws.
    void CalculateClosestTransforms(const std::vector<Ref<SceneObject>>& list);
};

}  // namespace Tessera
