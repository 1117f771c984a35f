/*
 * Polls whether its widget is selected and drives the alpha of the CanvasGroup on its own object.
 * panelWillMoveIn sets the matching end state without a fade; after that, update starts a timed
 * fade at each change.
 */
#include "ui/input/ShowOnSelect.h"

#include "engine/interface/CanvasGroup.h"

namespace game {

COMPONENT(ShowOnSelect) {
    FIELD(selectable);
    FIELD(transitionDuration);
    FIELD(transitionCurve);
    MESSAGE(panelWillMoveIn);
}

void ShowOnSelect::panelWillMoveIn() {
    transitioning = false;
    lastChangeValue = isSelected();
    setAlpha(lastChangeValue ? 1 : 0);
}

void ShowOnSelect::update() {
    if (isSelected() != lastChangeValue) {
        lastChangeValue = !lastChangeValue;
        lastChangeTime = Time::now;
        transitioning = true;
    }
    if (!transitioning) return;
    const float passed = float(Time::now - lastChangeTime);
    transitioning = passed < transitionDuration;
    // With a linear curve and 0.15 s, 0.06 s after the focus was lost part is 0.4 and alpha 0.6.
    // The last step is exactly 1, whatever the curve ends on, and a duration of 0 never reaches
    // the division.
    const float part = transitioning ? transitionCurve(passed / transitionDuration) : 1;
    setAlpha(lastChangeValue ? part : 1 - part);
}

void ShowOnSelect::setAlpha(float alpha) {
    if (const Ref<CanvasGroup> group = object().component<CanvasGroup>()) group->alpha = alpha;
}

}  // namespace game
