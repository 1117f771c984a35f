#pragma once
#include "engine/core/Calls.h"
#include "engine/core/Component.h"

namespace game {

/// A double click on its button counts once.
class ButtonDebouncer : public Component {
public:
    float debounceTime = 0.5f;  // seconds

    void start() override;
    void buttonWasPressed();

private:
    double lastClickedTime = 0;  // so the first moments of a scene count as a click, too
    CallList theButtonEvent;
};

}  // namespace game
