#pragma once
#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// The flap of a prize machine. It gives no coins back, but who keeps trying finds something else.
class CoinReturnTapController : public Component, public PointerDownHandler, public PointerUpHandler {
public:
    Ref<SceneObject> pressInModel, pressOutModel, easterEgg;
    SoundEventType pressInSound = SoundEventType::none, pressOutSound = SoundEventType::none;

    void enabled() override { showPressed(false); }
    void pointerDown(const Pointer&) override;
    void pointerUp(const Pointer&) override;
    void reset();

private:
    void showPressed(bool pressed);

    int tapCount = 0;
};

}  // namespace game
