#pragma once
#include "engine/interface/Selectable.h"

namespace game {

/// For a component on a navigable panel, or above it, that knows best where the focus begins.
class IVariableDefaultSelectable {
public:
    /// None leaves the choice to the panel.
    virtual Ref<Selectable> defaultSelectable() = 0;

protected:
    ~IVariableDefaultSelectable() = default;
};

}  // namespace game
