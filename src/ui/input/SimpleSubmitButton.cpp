/*
 * While its panel is in, turns a press of UISubmit, or a left click if so set, into a submit event
 * for the first button below it. The button is looked up until one is found.
 */
#include "ui/input/SimpleSubmitButton.h"

#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/WidgetEvents.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

COMPONENT(SimpleSubmitButton) {
    FIELD(submitOnAnyClick);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void SimpleSubmitButton::update() {
    if (!button) button = object().componentBelow<Button>(true);
    if (!canSubmit || !button || isCovered()) return;
    // A button that has the focus has heard of the press already.
    const bool submits =
        ControllerSupportManager::instance()->PlayerActions->UISubmit.wasPressed && !button->isSelected();
    if (submits || (submitOnAnyClick && Input::mouseButton(MouseButton::left).wasPressed))
        WidgetEvents::submit(&button->object());
}

bool SimpleSubmitButton::isCovered() const {
    const Ref<PanelUINavigation> current = PanelUINavigation::current();
    const Ref<PanelUINavigation> own = object().componentAbove<PanelUINavigation>();
    // A modal dialog that is current blocks the button, even one inside that dialog. Otherwise
    // only a current panel other than the button's own does; without a current panel, or without
    // one above the button, nothing covers it.
    return current && (current->isModalDialog || (own && own != current));
}

}  // namespace game
