#pragma once
#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace game {

/// Submitting clicks the first button below it, which needs no focus for that.
class SimpleSubmitButton : public Component {
public:
    bool submitOnAnyClick = false;  // and so does the mouse, anywhere

    void panelWillMoveIn() { canSubmit = true; }
    void panelWillMoveOut() { canSubmit = false; }
    void update() override;

private:
    bool isCovered() const;

    bool canSubmit = false;
    Ref<Button> button;
};

}  // namespace game
