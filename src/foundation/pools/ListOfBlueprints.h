#pragma once
#include "engine/core/Component.h"

namespace game {

/// The blueprints that a scene hands to the object factory; entries may be empty. A list that is left out holds all
/// there are.
class ListOfBlueprints : public Component {
public:
    std::vector<Ref<SceneObject>> blueprints;

    void created() override;
};

}  // namespace game
