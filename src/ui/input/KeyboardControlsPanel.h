#pragma once
#include <string>

#include "engine/core/Component.h"
#include "engine/input/Key.h"

namespace engine {
class InputAction;
class Label;
}  // namespace engine

namespace game {

class InputModuleActions;
class PanelUINavigation;

/// Shows the five keys that the player may choose, and waits for a new one when its row is pressed.
class KeyboardControlsPanel : public Component {
public:
    Ref<PanelUINavigation> panelNav;
    Ref<Label> upKey, downKey, leftKey, rightKey, fireKey;
    Ref<SceneObject> upHighlight, downHighlight, leftHighlight, rightHighlight, fireHighlight;
    float blinkInterval = 0.35f;  // seconds

    void panelWillMoveIn();
    void panelWillMoveOut();
    void RebindUp();
    void RebindDown();
    void RebindLeft();
    void RebindRight();
    void RebindFire();
    static std::string KeyToString(Key key);

private:
    static InputModuleActions& actions();
    void Rebind(InputAction& action, Ref<Label> label, Ref<SceneObject> highlight);
    void finish(Key key, Label& label, SceneObject& highlight);
    Routine blink(Ref<SceneObject> label);

    bool isWaiting_ = false;
};

}  // namespace game
