#pragma once
#include <functional>

#include "engine/core/Component.h"
#include "engine/core/Curve.h"
#include "engine/interface/WidgetHandlers.h"

namespace game {

/// Where a prize machine is tapped. When the machine has no use for a tap, it gives way and springs back.
class PrizeMachineTapController : public Component,
                                  public PointerClickHandler,
                                  public PointerDownHandler,
                                  public PointerUpHandler {
public:
    Curve bounceShape = Curve::linear(0, 0, 1, 1);  // of the way back
    Ref<SceneObject> movementTarget;
    Vector3 startBounce, bounceVector;                // its place at rest and pressed in
    float pressDownTime = 0.1f, springUpTime = 0.1f;  // seconds

    bool shakeOnTap = false;  // a tap only shakes the machine
    std::function<void()> tapAction;

    void onTap(std::function<void()> action);
    void onlyWobble();

    void pressDown();
    void springUp();
    void bounce();

    void enabled() override;
    void pointerClicked(const Pointer&) override;
    void pointerDown(const Pointer&) override;
    void pointerUp(const Pointer&) override;

private:
    void move(Vector3 from, Vector3 to, float time, const Curve& curve);

    bool isPressedIn_ = false;
};

}  // namespace game
