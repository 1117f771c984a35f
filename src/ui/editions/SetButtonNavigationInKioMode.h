#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace game {

/// At an exhibition, makes a row of buttons the only ones that the cabinet's stick reaches.
class SetButtonNavigationInKioMode : public Component {
public:
    std::vector<Ref<Button>> buttons;  // from left to right
    float resetHighlightInterval = 1;  // seconds
    int defaultSelectedIndex = 0;

    void panelWillMoveIn();
    void panelWillMoveOut() { enforceSelection = false; }
    /// Takes off without a touch.
    void StartGame();
    void update() override;

private:
    bool enforceSelection = false;
    Ref<Button> lastSelected;
    double lastResetTime = 0;
};

}  // namespace game
