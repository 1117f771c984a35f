#pragma once
#include "engine/core/Component.h"

namespace game {

/// Puts its children in rows, when it is told to.
class ObjectSpacerGrid : public Component {
public:
    int columns = 2;
    float verticalSpace = 50, horizontalSpace = 50;
    bool swapYandZ = false;  // the grid lies on the ground
    bool center = false;     // from left to right

    /// Hidden children take no room.
    void spaceObjects();
    void placeObject(SceneObject& newObject);
    void clearObjects();
};

}  // namespace game
