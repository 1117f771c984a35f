#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks an object that is in a scene only to work with: the running game never has it.
class Workspace : public Component {
public:
    void created() override;
};

}  // namespace game
