#include "enemies/waves/EnemyTemplate.h"

namespace game {

COMPONENT(EnemyTemplate) {
    BASE(BlueprintTemplate);
    FIELD(gizmoColor);
}

}  // namespace game
