/*
 * Holds the spots of one staging, empties them of the models put there, and draws one at random
 * where there are several.
 */
#include "world/cameras/DeathCamTransformGroup.h"

#include "engine/core/World.h"
#include "toolkit/geometry/numbers/QZRandom.h"

namespace game {

COMPONENT(DeathCamTransformGroup) {
    FIELD(heads);
    FIELD(enemies);
    FIELD(deathCam);
    FIELD(logos);
}

void DeathCamTransformGroup::Purge() {
    for (const Ref<SceneObject>& spot : heads) clear(spot);
    for (const Ref<SceneObject>& spot : enemies) clear(spot);
    clear(logos);
}

// Only the children go; the spot itself stays for later photos. Null is accepted.
void DeathCamTransformGroup::clear(const Ref<SceneObject>& spot) {
    if (!spot) return;
    for (SceneObject* child : spot->children()) destroy(child);
}

// Without spots the answer is null and no random number is drawn.
Ref<SceneObject> DeathCamTransformGroup::anyOf(const std::vector<Ref<SceneObject>>& spots) {
    return spots.empty() ? nullptr : spots[std::size_t(Tessera::QZRandom::Range(0, int(spots.size())))];
}

}  // namespace game
