#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks the place of a pooled object in a scene or in a formation.
class BlueprintTemplate : public Component {
public:
    std::string blueprintKey = "simplePlane";

    /// A spawn point has placed the whole: each template puts its own object there.
    virtual void resetBlueprint(SceneObject& spawnPoint);
};

}  // namespace game
