/*
 * Draws blueprintKey from randomKeys on creation; an empty list leaves the key as it was.
 */
#include "world/TerrainTemplate.h"

#include "foundation/SystemHelper.h"

namespace game {

COMPONENT(TerrainTemplate) {
    BASE(BlueprintTemplate);
    FIELD(randomKeys);
}

void TerrainTemplate::created() {
    if (!randomKeys.empty()) blueprintKey = SystemHelper::randomElement(randomKeys);
}

}  // namespace game
