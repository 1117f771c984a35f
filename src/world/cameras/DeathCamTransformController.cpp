/*
 * Gives out the spots of one staging group by its index. A caller draws an index once and passes
 * it to each getter, so that all spots belong to the same staging. Heads and enemies are drawn
 * anew on each call, so the caller must keep what it got.
 */
#include "world/cameras/DeathCamTransformController.h"

#include "toolkit/geometry/numbers/QZRandom.h"
#include "world/cameras/DeathCamTransformGroup.h"

namespace game {

COMPONENT(DeathCamTransformController) { FIELD(transformGroup); }

void DeathCamTransformController::Purge() {
    for (const Ref<DeathCamTransformGroup>& each : transformGroup)
        if (each) each->Purge();
}

int DeathCamTransformController::GetRandomTransformGroupIndex() const {
    // For an empty list the 0 is no valid index either; group() answers it with null.
    return transformGroup.empty() ? 0 : Tessera::QZRandom::Range(0, int(transformGroup.size()));
}

Ref<DeathCamTransformGroup> DeathCamTransformController::group(int index) const {
    // Null stands both for an index out of range and for an empty entry, so the getters need one
    // test only.
    return index >= 0 && index < int(transformGroup.size()) ? transformGroup[std::size_t(index)] : nullptr;
}

Ref<SceneObject> DeathCamTransformController::GetCamPosition(int index) const {
    return group(index) ? group(index)->GetCamPosition() : nullptr;
}
Ref<SceneObject> DeathCamTransformController::GetRandomHead(int index) const {
    return group(index) ? group(index)->GetRandomHead() : nullptr;
}
Ref<SceneObject> DeathCamTransformController::GetRandomLogo(int index) const {
    return group(index) ? group(index)->GetRandomLogo() : nullptr;
}
Ref<SceneObject> DeathCamTransformController::GetRandomEnemy(int index) const {
    return group(index) ? group(index)->GetRandomEnemy() : nullptr;
}

}  // namespace game
