#pragma once
#include "engine/core/Component.h"

namespace game {

/// Base of what shows its object in some builds and hides it in others. A panel that it hides does not move in.
class ActivationSwitch : public Component {
public:
    bool waitOneFrame = false;

    void Check();
    void panelWillMoveIn() { Check(); }
    virtual void Activate() = 0;

protected:
    void show(bool shown);
};

}  // namespace game
