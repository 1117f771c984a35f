#pragma once
#include "engine/interface/Button.h"

namespace game {

/// A value between a button for the one before and one for the next: keys and controllers select it as a whole, and
/// press these by going that way.
class ListSwitch : public Selectable {
public:
    bool verticalAxis = false;  // down is back
    Ref<Button> prev, next;

    void update() override;
};

}  // namespace game
