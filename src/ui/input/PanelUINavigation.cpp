#include "ui/input/PanelUINavigation.h"

#include <algorithm>

#include "engine/interface/WidgetEvents.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(PanelUINavigation) {
    FIELD(defaultSelectable);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

Ref<PanelUINavigation> PanelUINavigation::current() {
    std::erase_if(*panelStack, [](const Ref<PanelUINavigation>& each) { return !each; });
    return panelStack->empty() ? nullptr : panelStack->front();
}

bool PanelUINavigation::isCurrent() const { return current() == this; }
int PanelUINavigation::panelIndex() const { return object().component<PanelMover>()->index; }

void PanelUINavigation::panelWillMoveIn() {
    std::erase(*panelStack, Ref(*this));  // it may be told twice
    const auto after = std::find_if(panelStack->begin(), panelStack->end(), [&](const Ref<PanelUINavigation>& each) {
        return each && each->panelIndex() <= panelIndex();
    });
    panelStack->insert(after, *this);
    if (isCurrent()) WidgetEvents::select(nullptr);  // keys must not press what it covers
}

void PanelUINavigation::panelWillMoveOut() {
    std::erase(*panelStack, Ref(*this));
    bannerButtons_.clear();
    if (const Ref<SceneObject> selected = WidgetEvents::selected(); selected && selected->isBelow(object()))
        WidgetEvents::select(nullptr);
}

void PanelUINavigation::setBannerButtons(const std::vector<Ref<Selectable>>& buttons) {
    bannerButtons_ = buttons;
    for (std::size_t i = 1; i < buttons.size(); ++i) {
        buttons[i - 1]->down = buttons[i];
        buttons[i]->up = buttons[i - 1];
    }
}

void PanelUINavigation::update() {
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    if (!isCurrent() || !controls) return;
    if (controls->LastInputType == InputType::MouseOrTouch) return WidgetEvents::select(nullptr);
    const Ref<SceneObject> selected = WidgetEvents::selected();
    const Ref<Selectable> button = selected ? selected->component<Selectable>() : nullptr;
    if (button && button->isUsable()) return;
    std::vector<Ref<Selectable>> choices{defaultSelectable};
    choices.insert(choices.end(), bannerButtons_.begin(), bannerButtons_.end());
    for (Selectable* each : object().componentsBelow<Selectable>()) choices.push_back(each);
    const auto usable = std::find_if(choices.begin(), choices.end(),
                                     [](const Ref<Selectable>& each) { return each && each->isUsable(); });
    if (usable != choices.end()) (*usable)->select();
}

}  // namespace game
