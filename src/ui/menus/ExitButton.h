#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace game {

/// On a desktop Escape clicks the button on its object, if that can be reached from the panel in focus.
class ExitButton : public Component {
public:
    /// The key that is down has done its work: its release is to do nothing more.
    static inline PerRun<bool> tookEscape;

    void update() override;
};

}  // namespace game
