#pragma once
#include "engine/core/Component.h"
#include "engine/core/Curve.h"

namespace game {

/// Trembles now more, now less.
class VJShakerCurve : public Component {
public:
    float shakeDistance = 1;
    Curve curve = Curve::easeInOut(0, 0.5f, 1, 1);  // a factor; it runs back and forth
    float timeScale = 0.25f;

    void enabled() override;
    void start() override;
    void update() override;
    void disabled() override { object().setLocalPosition(original); }

private:
    Vector3 original;
};

}  // namespace game
