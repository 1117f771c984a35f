/*
 * Recomputes a world box on each update from the renderers' bounds and the positions of the
 * collected objects, then copies it to the target if there is one.
 */
#include "devtools/checks/DrawBoundsGizmo.h"

#include <algorithm>
#include <limits>

#include "devtools/checks/ActiveFamily.h"

namespace Tessera {

COMPONENT(DrawBoundsGizmo) {
    FIELD(bound);
    FIELD(target);
    FIELD(trans);
    FIELD(renderers);
    FIELD(dirty);
}

void DrawBoundsGizmo::Encapsulate(Renderer& renderer) {
    // A renderer that is already listed is not added twice.
    if (std::ranges::find(renderers, Ref(renderer)) == renderers.end()) renderers.emplace_back(renderer);
}

void DrawBoundsGizmo::Check() {
    std::erase_if(renderers, [](const Ref<Renderer>& each) { return !each; });
}

void DrawBoundsGizmo::update() {
    // Must come before the loop below, which uses each renderer without testing it.
    Check();
    if (std::exchange(dirty, false)) trans = activeFamily(object());
    bound = {};
    for (const Ref<Renderer>& renderer : renderers) bound.include(renderer->bounds());
    for (const Ref<SceneObject>& each : trans)
        if (each) bound.include(each->position());
    if (!target) return;
    target->size = bound.size();
    target->center = bound.center;
}

}  // namespace Tessera
