#include "enemies/waves/EnemyTemplate.h"

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace game {

COMPONENT(EnemyTemplate) {
    BASE(BlueprintTemplate);
    FIELD(gizmoColor);
    MESSAGE(drawGizmos);
}

void EnemyTemplate::drawGizmos() {
    Gizmos::current().color = gizmoColor;
    GizmoExtensions::DrawTriangle(object().position(), object().rotation(), 1);
}

}  // namespace game
