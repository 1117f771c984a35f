#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "ui/input/InputType.h"

namespace engine {
class Graphic;
}

namespace game {

ENUM(ControllerStyle, Any, Xbox, PSX, Xbox360, XboxOne);

/// Base of the hints that are for one family of device, and perhaps for one make of controller.
class InputTypeHint : public Component {
public:
    InputType showOnType = InputType::MouseOrTouch;
    ControllerStyle controllerStyle = ControllerStyle::Any;

protected:
    /// Switches all graphics below it. `allowed` holds where the make does not decide.
    void show(InputType family, bool allowed);

private:
    std::vector<Ref<Graphic>> graphics;
    bool initialised = false;
};

/// A hint on a panel.
class ShowOnInputType : public InputTypeHint {
public:
    bool overrideDisabledFeature = false;  // without it a hint for keys, or for any controller, never shows

    void panelWillMoveIn();
    void panelWillMoveOut();
};

/// A sign of the legend. The mouse leaves it as it is.
class ShowOnInputTypeButtonGuide : public InputTypeHint {
public:
    void start() override;

private:
    void inputTypeChanged(InputType family);

    static inline PerRun<bool> useDefault{true};
};

}  // namespace game
