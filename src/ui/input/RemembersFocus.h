#pragma once
#include "ui/input/IVariableDefaultSelectable.h"

namespace game {

/// The focus comes back to the widget of its panel that had it last: to the row from which another screen was opened.
class RemembersFocus : public Component, public IVariableDefaultSelectable {
public:
    Ref<Selectable> defaultSelectable() override { return last_; }
    void lateUpdate() override;

private:
    Ref<Selectable> last_;
};

}  // namespace game
