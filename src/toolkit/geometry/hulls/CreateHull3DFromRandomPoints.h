#pragma once
#include <vector>

#include "toolkit/geometry/meshes/OwnMesh.h"

namespace Tessera {

/// Shows the hull of points that are scattered in a ball of radius 5.
class CreateHull3DFromRandomPoints : public Component {
public:
    std::vector<Vector3> points = std::vector<Vector3>(400);

    void start() override;
    void drawGizmos();

private:
    OwnMesh mesh_;
};

}  // namespace Tessera
