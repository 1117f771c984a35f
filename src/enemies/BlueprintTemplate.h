#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks the place of a pooled object in a scene or in a formation.
class BlueprintTemplate : public Component {
public:
    std::string blueprintKey = "simplePlane";
};

}  // namespace game
