/*
 * Lays out the active children row by row, from their order alone. Adding a child lays out the
 * whole grid again.
 */
#include "ui/layout/ObjectSpacerGrid.h"

#include <algorithm>

#include "engine/core/World.h"

namespace game {

COMPONENT(ObjectSpacerGrid) {
    FIELD(columns);
    FIELD(verticalSpace);
    FIELD(horizontalSpace);
    FIELD(swapYandZ);
    FIELD(center);
    MESSAGE(spaceObjects);
    MESSAGE(clearObjects);
}

void ObjectSpacerGrid::spaceObjects() {
    // At least one, since the index is divided by it below.
    const int perRow = std::max(columns, 1);
    // Three columns 50 apart start at -50. A last row that is not full starts there, too.
    const float left = center ? -horizontalSpace * float(perRow - 1) / 2 : 0;
    int index = 0;
    for (SceneObject* child : object().children()) {
        if (!child->isActive()) continue;
        // With three columns, index 5 is column 2 of row 1.
        const float x = left + horizontalSpace * float(index % perRow), row = -verticalSpace * float(index / perRow);
        child->setLocalPosition(swapYandZ ? Vector3{x, 0, row} : Vector3{x, row, 0});
        ++index;
    }
}

void ObjectSpacerGrid::placeObject(SceneObject& newObject) {
    newObject.setParent(object(), false);
    spaceObjects();
}

void ObjectSpacerGrid::clearObjects() {
    for (SceneObject* child : object().children()) destroy(child);
}

}  // namespace game
