#pragma once
#include "engine/core/Component.h"

namespace game {

/// Base of what plays a panel by itself while nobody else does.
class PanelAutoplayer : public Component {
public:
    /// True when it has done something.
    virtual bool handleAutoPlayer() { return false; }
};

}  // namespace game
