#pragma once
#include "engine/core/Component.h"

namespace game {

/// For scenes without a `GameController`: runs the configuration's script "bootstrap".
class CommandTester : public Component {
public:
    void start() override;
};

}  // namespace game
