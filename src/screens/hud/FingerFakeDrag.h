#pragma once
#include "engine/core/Component.h"

namespace game {

/// The finger of a hint makes the same stroke again and again while its panel is in.
class FingerFakeDrag : public Component {
public:
    Vector3 dragOffset;  // where the stroke ends
    float time = 1;      // seconds a stroke
    float delay = 0;     // seconds before the first
    Ref<SceneObject> dragTarget;

    void panelWillMoveIn() { dragTarget->setLocalPosition({}); }
    void panelDidMoveIn();
    void panelWillMoveOut() { stopAll(); }

private:
    void drag();
};

}  // namespace game
