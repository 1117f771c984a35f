/*
 * Enables or disables the graphics below a hint by the input family in use and the model of the
 * active controller. Both kinds of hint register with the ControllerSupportManager and pass the
 * family it reports to InputTypeHint::show, which decides. The hint on a panel listens from moving
 * in to moving out, the sign of the legend from its start.
 */
#include "ui/input/ShowOnInputType.h"

#include "engine/input/Input.h"
#include "engine/interface/Graphic.h"
#include "ui/input/ButtonGuide.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(InputTypeHint) {
    FIELD(showOnType);
    FIELD(controllerStyle);
}

COMPONENT(ShowOnInputType) {
    BASE(InputTypeHint);
    FIELD(overrideDisabledFeature);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

COMPONENT(ShowOnInputTypeButtonGuide) { BASE(InputTypeHint); }

void InputTypeHint::show(InputType family, bool allowed) {
    // The graphics are collected at the first call only; one added below later is not switched.
    if (!std::exchange(initialised, true))
        for (Graphic* graphic : object().componentsBelow<Graphic>(true)) graphics.emplace_back(graphic);
    const Controller* controller = Input::activeController();
    if (controller && controllerStyle != ControllerStyle::Any) {
        const bool isPSX = controllerStyle == ControllerStyle::PSX;
        // With a controller active and a style set, the model's name replaces the caller's answer,
        // whether that was yes or no. Only the beginning is compared, so a style also admits
        // longer names that start with it.
        allowed = nameOf(controller->model).starts_with(isPSX ? "PlayStation" : nameOf(controllerStyle));
    }
    for (const Ref<Graphic>& graphic : graphics) graphic->setEnabled(family == showOnType && allowed);
}

void ShowOnInputType::panelWillMoveIn() {
    const auto follow = [this](InputType family) {
        show(family, overrideDisabledFeature || family == InputType::MouseOrTouch);
    };
    panelWillMoveOut();  // it may be told twice
    ControllerSupportManager::instance()->observeInputType(*this, follow);
    follow(ControllerSupportManager::family());
}

void ShowOnInputType::panelWillMoveOut() { ControllerSupportManager::instance()->forgetInputType(*this); }

void ShowOnInputTypeButtonGuide::start() {
    ControllerSupportManager& controls = *ControllerSupportManager::instance();
    controls.observeInputType(*this, [this](InputType family) { inputTypeChanged(family); });
    // useDefault is static: the first sign to hear of a family other than the mouse ends the
    // default icons for all signs.
    const bool isFirst = *useDefault && controls.LastInputType == InputType::MouseOrTouch;
    show(isFirst ? ButtonGuide::instance()->defaultIcons : controls.LastNonMouseInputType, true);
}

void ShowOnInputTypeButtonGuide::inputTypeChanged(InputType family) {
    if (family == InputType::MouseOrTouch) return;
    useDefault = false;
    show(family, true);
}

}  // namespace game
