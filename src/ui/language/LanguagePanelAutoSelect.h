#pragma once
#include "engine/core/Component.h"
#include "ui/input/IVariableDefaultSelectable.h"

namespace game {

/// Among the languages the focus begins on the current one.
class LanguagePanelAutoSelect : public Component, public IVariableDefaultSelectable {
public:
    Ref<Selectable> defaultSelectable() override;
};

}  // namespace game
