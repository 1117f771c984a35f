#pragma once
#include <string>

#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"

namespace game {

/// Tells everybody who wants to know that its button was clicked.
class DecoupledButtonClickEvent : public Component, public PointerClickHandler, public SubmitHandler {
public:
    std::string notification;

    void pointerClicked(const Pointer&) override { submitted(); }
    void submitted() override;
};

}  // namespace game
