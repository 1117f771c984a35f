#pragma once
#include <optional>

#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/interface/WidgetHandlers.h"

namespace engine {
class Camera;
struct Touch;
}  // namespace engine

namespace game {

class PlayerController;

/// The invisible plane under the player's finger: what touches it steers the ship, and the first touch starts the run.
class TouchEventCollector : public Component {
public:
    Ref<Camera> playerCamera;
    Ref<PlayerController> player;
    LayerMask playerInputMask;
    bool enableMultiTouch = false;
    Vector2 screenPointMin, screenPointMax{1, 1};  // the part of the view in which the ship may fly

    void created() override;
    void start() override;
    void update() override;

    void touchDown();
    /// One of several fingers came down.
    void touchDown(int finger);
    void touchUp();
    /// While another finger flies, this one has no say.
    bool anotherFingerFlies(int finger) const;
    bool isFlownByMouse() const;
    void pointerDidMove();
    void findInputPosition();
    /// False only when something stood before the plane.
    bool raycastScreenPoint(Vector2 point);
    Vector2 limitedScreenPoint(Vector2 point) const;

    float raycastDistance = 0;
    bool touchIsDown = false;
    bool checkForInput = false;
    bool fakeInputDown = false;  // the autoplayer's finger
    Vector2 fakeScreenPosition;

private:
    void inputWillMoveIn();
    void inputWillMoveOut();
    void forgetFirstTouch() { firstTouch = false; }

    const Touch* flyingTouch() const;

    std::optional<int> finger_;  // the one that flies; none is whichever came first
    bool firstTouch = true;
    double firstTouchTime = 0;
    RoutineHandle delayedStart_;
};

}  // namespace game
