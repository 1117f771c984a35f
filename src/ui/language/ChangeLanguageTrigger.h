/*
 * Ties a button to one language. A click and a submit both end in submitted(), so the pointer has
 * the same effect as keys or a controller.
 */
#pragma once
#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"
#include "ui/language/SystemLanguage.h"

namespace game {

/// The button of one language.
class ChangeLanguageTrigger : public Component, public PointerClickHandler, public SubmitHandler {
public:
    SystemLanguage language = SystemLanguage::English;

    void pointerClicked(const Pointer&) override { submitted(); }
    void submitted() override;
};

}  // namespace game
