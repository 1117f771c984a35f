#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace game {

class ObjectSpacer;

/// The simple way to work a row: it follows the pointer as a whole, and on release snaps to the nearest item.
class CharacterSelectionInput : public Component {
public:
    Ref<Camera> theCamera;
    Ref<ObjectSpacer> movementObject;
    float dragThreshold = 5;  // units in a frame; less moves nothing
    float dragFactor = 0.02f;
    bool inputIsActive = true;

    void start() override;
    void update() override;
    void pointerDidMove();

private:
    static bool touchIsPresent();
    Vector3 inputPosition() const;
    void touchDown();
    void drag();
    void touchUp();

    bool touchIsDown = false;
    Vector3 lastDownPosition, thisDownPosition;
    float zDistance = 0;
};

}  // namespace game
