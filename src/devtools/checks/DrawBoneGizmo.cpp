/*
 * Draws the axes of each collected bone and a line to its parent. Collecting is left to update():
 * drawGizmos() only sets dirty when the list is empty or a bone has gone, and the next update
 * gathers the active objects afresh.
 */
#include "devtools/checks/DrawBoneGizmo.h"

#include "devtools/checks/ActiveFamily.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

COMPONENT(DrawBoneGizmo) {
    FIELD(targets);
    FIELD(dirty);
    FIELD(lineScale);
    FIELD(drawAxis);
    MESSAGE(drawGizmos);
}

void DrawBoneGizmo::update() {
    if (std::exchange(dirty, false)) targets = activeFamily(object());
}

void DrawBoneGizmo::drawGizmos() {
    using game::Gizmos;
    const Color faint{1, 1, 1, 0.25f};
    dirty |= targets.empty();
    for (const Ref<SceneObject>& bone : targets) {
        dirty |= !bone;
        // The bones after a lost one wait for the new list.
        if (!bone) return;
        Gizmos::current().color = faint;
        if (drawAxis)
            game::GizmoExtensions::DrawAxis(*bone, lineScale);
        else
            for (const Vector3& axis : {bone->forward(), bone->up(), bone->right()})
                Gizmos::DrawRay(bone->position(), axis * lineScale);
        Gizmos::current().color = faint;
        // The top object's own parent is not part of the skeleton, so no line leads to it.
        if (bone->parent() && bone->parent() != object().parent())
            Gizmos::DrawLine(bone->position(), bone->parent()->position());
    }
}

}  // namespace Tessera
