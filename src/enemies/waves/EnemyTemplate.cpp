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
    object().name = blueprintKey + "_template";  // so that the list of objects tells what it is
    Gizmos::current().color = gizmoColor;
    GizmoExtensions::DrawTriangle(object().position(), object().rotation(), 1);
}

}  // namespace game
