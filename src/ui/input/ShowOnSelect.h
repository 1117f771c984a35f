#pragma once
#include "engine/core/Curve.h"
#include "engine/interface/Selectable.h"

namespace game {

/// Fades its CanvasGroup in while a widget has the focus.
class ShowOnSelect : public Component {
public:
    Ref<Selectable> selectable;
    float transitionDuration = 0.15f;  // seconds
    Curve transitionCurve = Curve::linear(0, 0, 1, 1);

    void panelWillMoveIn();
    void update() override;

private:
    bool isSelected() const { return selectable && selectable->isSelected(); }
    void setAlpha(float alpha);

    bool transitioning = false, lastChangeValue = false;
    double lastChangeTime = 0;
};

}  // namespace game
