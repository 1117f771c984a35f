/*
 * Negates x once, setting hasFlipped first so that later drawing changes nothing.
 */
#include "devtools/checks/AxisFlipper.h"

namespace game {

COMPONENT(AxisFlipper) {
    FIELD(hasFlipped);
    MESSAGE(drawGizmos);
}

void AxisFlipper::drawGizmos() {
    if (std::exchange(hasFlipped, true)) return;
    // All places are read before the first is written, since moving the object would take its
    // children along.
    std::vector<std::pair<SceneObject*, Vector3>> places = {{&object(), object().position()}};
    for (SceneObject* child : object().children()) places.emplace_back(child, child->position());
    for (const auto& [each, place] : places) each->setPosition({-place.x, place.y, place.z});
}

}  // namespace game
