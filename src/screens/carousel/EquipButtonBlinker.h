#pragma once
#include "engine/core/Component.h"

namespace engine {
class CanvasGroup;
}

namespace game {

/// Shows a badge and blinks when there is something new to put on.
class EquipButtonBlinker : public Component {
public:
    Ref<SceneObject> badge, blinkObject;  // what blinks has a CanvasGroup
    float fps = 3;                        // changes a second

    void enabled() override;
    void disabled() override;

private:
    Ref<CanvasGroup> blinking() const;
    void startBlinking();
    Routine blink();
};

}  // namespace game
