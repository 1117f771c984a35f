#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// Something on a tile. It is never used again: the next one is drawn anew.
class TerrainFeature : public ActorThatPools {
public:
    Ref<SceneObject> geometry;

    Name poolKey() override;
};

}  // namespace game
