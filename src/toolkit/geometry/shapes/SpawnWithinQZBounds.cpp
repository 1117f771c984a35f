/*
 * Creates the copies at random points of the bounds when it starts, then removes itself.
 */
#include "toolkit/geometry/shapes/SpawnWithinQZBounds.h"

#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/MeshRenderer.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(SpawnWithinQZBounds) {
    FIELD(qzbounds);
    FIELD(blueprint);
    FIELD(numToSpawn);
    FIELD(a);
    FIELD(b);
}

void SpawnWithinQZBounds::start() {
    for (int i = 0; i < numToSpawn; ++i) {
        SceneObject& copy = instantiate(*blueprint, &object());
        copy.setLocalPosition(qzbounds->GetRandomPoint());
        // Drawn anew for each copy, so one in ten is an average, not an exact share.
        if (a || b) copy.componentBelow<MeshRenderer>()->setMaterial(Random::value() < 0.1f ? a : b);
    }
    // Removes this component only; the copies stay.
    destroy(this);
}

}  // namespace Tessera
