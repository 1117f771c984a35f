/*
 * Keeps a widget selected while keys or a controller are in use, and nothing selected while the
 * player points. Coming into view collects the buttons, colours their highlights and clears the
 * selection; update then picks a widget through choice. A change of the input family recolours the
 * buttons until the component is disabled.
 */
#include "ui/input/ControllerDefaultSelectUI.h"

#include "engine/interface/Button.h"
#include "engine/interface/WidgetEvents.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(ControllerDefaultSelectUI) {
    FIELD(DefaultSelectedSceneObject);
    FIELD(FallBackToCloseButton);
}

void ControllerDefaultSelectUI::enabled() {
    // The buttons are collected once, so one added later keeps its own highlight colour.
    if (allChildButtons.empty())
        for (Button* button : object().componentsBelow<Button>(true)) allChildButtons.emplace_back(button);
    recolour(ControllerSupportManager::family());
    if (const auto controls = findComponent<ControllerSupportManager>())
        controls->observeInputType(*this, [this](InputType family) { recolour(family); });
    // The next update finds nothing selected and makes a fresh choice.
    WidgetEvents::select(nullptr);
}

void ControllerDefaultSelectUI::disabled() {
    // The manager is gone already when the game ends.
    if (const auto controls = findComponent<ControllerSupportManager>()) controls->forgetInputType(*this);
}

void ControllerDefaultSelectUI::recolour(InputType family) {
    const bool points = family == InputType::MouseOrTouch;
    for (const Ref<Button>& button : allChildButtons)
        if (button) button->highlightedColor = points ? ButtonHightlightColorMouse : ButtonHightlightColorController;
}

void ControllerDefaultSelectUI::update() {
    // lastSelectedSceneObject survives this, so a return to keys or controller goes back to the
    // same widget if it is still active.
    if (ControllerSupportManager::family() == InputType::MouseOrTouch) return WidgetEvents::select(nullptr);
    const Ref<SceneObject> selected = WidgetEvents::selected();
    if (selected && selected->isActive()) {
        lastSelectedSceneObject = selected->component<Selectable>();
    } else if (const Ref<Selectable> widget = choice()) {
        lastSelectedSceneObject = widget;
        widget->select();
    }
}

Ref<Selectable> ControllerDefaultSelectUI::choice() const {
    // The last widget goes before the default; one that is empty or inactive is passed over.
    for (const Ref<Selectable>& each : {lastSelectedSceneObject, DefaultSelectedSceneObject})
        if (each && each->object().isActive()) return each;
    if (FallBackToCloseButton)
        for (Button* button : World::current().findAll<Button>())
            if (button->object().name == "CloseButton") return button;
    return nullptr;
}

}  // namespace game
