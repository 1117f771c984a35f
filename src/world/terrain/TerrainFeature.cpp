/*
 * Answers with one fixed pool key, whatever blueprint the feature came from.
 */
#include "world/terrain/TerrainFeature.h"

namespace game {

COMPONENT(TerrainFeature) {
    BASE(ActorThatPools);
    FIELD(geometry);
}

Name TerrainFeature::poolKey() { return "killonpooling"; }

}  // namespace game
