#include "toolkit/geometry/lines/QZCircleRenderer.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "engine/draw/models/Material.h"
#include "engine/draw/models/MeshRenderer.h"

namespace Tessera {

COMPONENT(QZCircleRenderer) {
    FIELD(radius);
    FIELD(resolutionPerRadius);
    FIELD(minSegments);
    FIELD(castShadows);
    FIELD(receiveShadows);
    FIELD(useMaterial);
    MESSAGE(SetRadius);
}

void QZCircleRenderer::Init() {
    if (std::exchange(initialised, true)) return;
    MeshRenderer& renderer = mesh.showOn(object());
    if (useMaterial) renderer.setMaterial(useMaterial);
}

void QZCircleRenderer::SetRadius(float newRadius) {
    if (!approximately(radius, newRadius)) radius = newRadius, isDirty = true;
}

void QZCircleRenderer::Rebuild() {
    Init();
    const int segments = std::max(minSegments + int(radius * resolutionPerRadius), 3);
    std::vector<Vector3> vertices{Vector3::zero};
    std::vector<int> triangles;
    float angle = 0;
    for (int j = 1; j <= segments; ++j, angle += 2 * kPi / float(segments)) {
        vertices.push_back({std::cos(angle) * radius, 0, std::sin(angle) * radius});
        triangles.insert(triangles.end(), {0, j % segments + 1, j});
    }
    mesh->clear();
    mesh->setPositions(std::move(vertices));
    mesh->setTriangles(std::move(triangles));
    mesh->recalculateNormals();
    isDirty = false;
}

}  // namespace Tessera
