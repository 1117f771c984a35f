/*
 * Builds a grid of points between four corner objects at start and hands its cells to a
 * CreateMeshFromTransforms as quads. The four given objects serve as the grid's corners, and the
 * points between them are created. All points are added before the first is furnished, because
 * CalculateClosestTransforms receives the complete allPoints.
 */
#include "toolkit/geometry/sheets/TesselateTransforms.h"

#include <string>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "toolkit/geometry/sheets/AverageTransformPositions.h"
#include "toolkit/geometry/sheets/CreateMeshFromTransforms.h"
#include "toolkit/geometry/sheets/DrawAxisGizmo.h"
#include "toolkit/geometry/sheets/UVTransform.h"
#include "toolkit/io/tuning/NetworkSettingsTransformEncoder.h"

namespace Tessera {

COMPONENT(TesselateTransforms) {
    FIELD(edges);
    FIELD(xCount);
    FIELD(zCount);
    FIELD(meshCreator);
    FIELD(injectUVs);
    FIELD(uvCamera);
}

void TesselateTransforms::start() {
    if (edges.size() != 4 || xCount < 1 || zCount < 1)
        return log::error("TesselateTransforms needs four edges and at least one cell each way", &object());
    // The grid grows from edges[0] towards positive x and z, so that corner must have the smallest
    // of both. The height difference enters only cell.length(), the averaging radius; new points
    // stay level with the first corner.
    const Vector3 origin = edges[0]->position(), size = absolute(edges[3]->position() - origin);
    const Vector3 cell{size.x / float(xCount), size.y, size.z / float(zCount)};
    // point() works out its index from this order, so z has to stay the inner loop.
    for (int x = 0; x <= xCount; ++x)
        for (int z = 0; z <= zCount; ++z) addPoint(x, z, origin + scaled(cell, {float(x), 0, float(z)}));
    for (int x = 0; x <= xCount; ++x)
        for (int z = 0; z <= zCount; ++z) furnishPoint(x, z, cell.length());
    if (meshCreator) makeQuads();
}

void TesselateTransforms::addPoint(int x, int z, const Vector3& position) {
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    const std::string name = twoDigits(x) + "_" + twoDigits(z);
    if (x % xCount == 0 && z % zCount == 0) {
        // Both quotients are 0 or 1 here: with 4 by 4 cells, x = 4 and z = 0 give edges[1], x = 4
        // and z = 4 give edges[3].
        allPoints.push_back(edges[size_t(x / xCount + 2 * (z / zCount))]);
        allPoints.back()->name = name;
        return;
    }
    SceneObject& added = object().world().add(name, &object());
    added.setPosition(position);
    added.add<DrawAxisGizmo>();
    added.add<AverageTransformPositions>();
    added.add<NetworkSettingsTransformEncoder>();
    allPoints.push_back(added);
}

void TesselateTransforms::furnishPoint(int x, int z, float radius) {
    if (const auto average = point(x, z)->component<AverageTransformPositions>()) {
        average->radius = radius;
        average->CalculateClosestTransforms(allPoints);
        // Points on the sides z = 0 and z = zCount get lockX, those on x = 0 and x = xCount get
        // lockZ.
        if (x % xCount == 0 || z % zCount == 0) {
            average->lockPosition = true;
            average->lockX = z % zCount == 0;
            average->lockZ = x % xCount == 0;
        }
    }
    if (injectUVs) point(x, z)->add<UVTransform>().uvWithinCamera = uvCamera;
}

void TesselateTransforms::makeQuads() {
    meshCreator->quads.clear();
    // The corners go round the cell in the order of TransformQuad's unit square, so u follows x
    // and v follows z.
    for (int x = 0; x < xCount; ++x)
        for (int z = 0; z < zCount; ++z)
            meshCreator->quads.emplace_back().verts = {point(x, z), point(x, z + 1), point(x + 1, z + 1),
                                                       point(x + 1, z)};
}

}  // namespace Tessera
