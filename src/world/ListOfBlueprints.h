#pragma once
#include "engine/core/Component.h"

namespace game {

/// The blueprints that a scene hands to the object factory; entries may be empty.
class ListOfBlueprints : public Component {
public:
    std::vector<Ref<SceneObject>> blueprints;
};

}  // namespace game
