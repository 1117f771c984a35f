#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace engine {
class Image;
}

namespace game {

/// The ring over a goal, which fills while the plane stays there. The goal fades it in and out.
class HoverTimer : public ActorThatPools {
public:
    Ref<Image> timerFill;

    void OnExitPool(ActorObjectPool& pool) override;

    void Reset() { SetFill(0); }
    /// From 0 to 1.
    void SetFill(float fillAmount);
    void setScale(const Vector3& theScale);
    void ScaleUp();
    /// In the end it has its full size again, for the next time.
    void ScaleDown();

private:
    void tween(float seconds, float from, float to);

    Vector3 scale = Vector3::one;
    Curve myCurve;
    RoutineHandle tween_;
};

}  // namespace game
