#pragma once
#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// A button that can be heard. It stands before what the click does, which may silence the game.
class SoundOnClick : public Component, public PointerClickHandler, public SubmitHandler {
public:
    SoundEventType eventType = SoundEventType::none;

    void pointerClicked(const Pointer&) override { submitted(); }
    void submitted() override;
};

}  // namespace game
