#pragma once
#include "engine/core/Component.h"

namespace game {

/// Links the widgets of each child to the first one of the child before and of the child after, so that a list needs
/// no links written by hand. Those that are written stay.
class LinkedInOrder : public Component {
public:
    bool vertical = true;

    void created() override;
};

}  // namespace game
