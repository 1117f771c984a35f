#pragma once
#include <string>

#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"

namespace game {

/// Tells everybody who wants to know that its button was clicked.
class DecoupledButtonClickEvent : public Component, public PointerClickHandler, public SubmitHandler {
public:
    std::string notification;
    float deafFor = 0;  // seconds from when its panel appears: a tap may have been meant for what was there before

    void panelWillMoveIn();
    void pointerClicked(const Pointer&) override { submitted(); }
    void submitted() override;

private:
    double heedsFrom_ = 0;
};

}  // namespace game
