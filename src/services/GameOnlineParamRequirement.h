#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// For what waits for the publisher's word. None ever comes, so its object stays hidden.
class GameOnlineParamRequirement : public Component {
public:
    std::string key;

    void enabled() override { object().setActive(false); }
};

}  // namespace game
