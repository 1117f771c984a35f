#pragma once
#include "engine/core/Calls.h"
#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"

namespace game {

class PanelMover;

/// A tap anywhere on it does what content has bound to it.
class TapPanelEventTrigger : public Component, public PointerClickHandler {
public:
    CallList theEvent;
    float deafFor = 0;  // seconds from when its panel appears: a tap may have been meant for what was there before

    void panelWillMoveIn() { heedsFrom_ = Time::now + double(deafFor); }
    void pointerClicked(const Pointer&) override;

private:
    double heedsFrom_ = 0;
};

/// A tap anywhere on it sends a panel away.
class TapPanelMoveOut : public Component, public PointerClickHandler {
public:
    Ref<PanelMover> thePanel;

    void pointerClicked(const Pointer& pointer) override;
};

}  // namespace game
