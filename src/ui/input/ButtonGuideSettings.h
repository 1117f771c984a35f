#pragma once
#include "engine/core/Component.h"

namespace game {

/// A word of the legend. The key of its text is BUTTON_GUIDE_ and this name.
ENUM(ButtonGuideLabel, None, Back, Skip, Select, SwapPilot, Navigate, Change, Scroll);

/// What the legend says: on a navigable panel for all of it, on a widget while that has the focus.
class ButtonGuideSettings : public Component {
public:
    ButtonGuideLabel backButtonLabelKey = ButtonGuideLabel::None, submitButtonLabelKey = ButtonGuideLabel::None,
                     yNavLabelKey = ButtonGuideLabel::None, xNavLabelKey = ButtonGuideLabel::None;
    bool darkButtonGuideLabels = false;
};

}  // namespace game
