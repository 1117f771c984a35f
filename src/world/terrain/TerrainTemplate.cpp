#include "world/terrain/TerrainTemplate.h"

#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(TerrainTemplate) {
    BASE(BlueprintTemplate);
    FIELD(randomKeys);
}

void TerrainTemplate::created() {
    if (!randomKeys.empty()) blueprintKey = SystemHelper::randomElement(randomKeys);
}

}  // namespace game
