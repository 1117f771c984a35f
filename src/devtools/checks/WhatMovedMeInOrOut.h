#pragma once
#include "engine/core/Component.h"

namespace game {

/// Logs when its panel is moved. A breakpoint here shows by whom.
class WhatMovedMeInOrOut : public Component {
public:
    void panelWillMoveIn() const { note("in"); }
    void panelWillMoveOut() const { note("out"); }

private:
    void note(const char* way) const;
};

}  // namespace game
