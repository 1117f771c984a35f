#pragma once
#include "engine/core/Component.h"

namespace game {

/// Puts its children at equal steps to the right and down, when it is told to.
class ObjectSpacer : public Component {
public:
    float verticalSpace = 100, horizontalSpace = 0;
    bool offsetFirstItem = false;  // begins half a step from its own place
    bool centerItems = false;      // from left to right
    bool destroyOnAwake = false;

    void created() override;

    /// Hidden children take no room.
    void spaceObjects();
    /// As the last child.
    void placeObject(SceneObject& newObject);
    void clearObjects();

    Vector3 lastItemPosition;

private:
    Vector3 placeOf(int index) const;
};

}  // namespace game
