/*
 * Picks one of several keys as the blueprint to use, and draws the square it will cover as a
 * gizmo.
 */
#include "world/terrain/TerrainTemplate.h"

#include "foundation/debug/Gizmos.h"
#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(TerrainTemplate) {
    BASE(BlueprintTemplate);
    FIELD(randomKeys);
    FIELD(gizmoColor);
    FIELD(terrainSize);
    MESSAGE(drawGizmos);
}

void TerrainTemplate::created() {
    // Without keys, `blueprintKey` stays as it was set.
    if (!randomKeys.empty()) blueprintKey = SystemHelper::randomElement(randomKeys);
}

void TerrainTemplate::drawGizmos() {
    Gizmos::current().color = gizmoColor;
    const auto corner = [this](float x, float z) {
        // A size of 10 puts the corners 5 units out along both axes.
        return object().position() + object().rotation() * (Vector3{x, 0, z} * (terrainSize / 2));
    };
    const Vector3 corners[] = {corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)};
    // Each pair once, so six lines: four sides and two diagonals.
    for (int from = 0; from < 4; ++from)
        for (int to = from + 1; to < 4; ++to) Gizmos::DrawLine(corners[from], corners[to]);
}

}  // namespace game
