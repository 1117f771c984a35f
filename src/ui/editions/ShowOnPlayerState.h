#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Shows its object by a yes or no in the player's store, whenever its panel arrives.
class ShowOnPlayerState : public Component {
public:
    std::string playerStateKey;
    bool showIfFalse = false;

    void panelWillMoveIn();
};

}  // namespace game
