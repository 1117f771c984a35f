/*
 * Looks up its namesake at or below the target when it starts, then moves it here and adopts it as
 * a child in a single update.
 */
#include "toolkit/geometry/trails/VertebreaRemote.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "foundation/extensions/TransformExtensions.h"

namespace Tessera {

COMPONENT(VertebreaRemote) { FIELD(target); }

void VertebreaRemote::start() {
    if (!target) return;
    std::vector<Ref<SceneObject>> all = game::TransformExtensions::GetChildTransforms(*target);
    all.insert(all.begin(), target);
    const auto found = std::ranges::find_if(all, [&](const SceneObject* each) { return each->name == object().name; });
    if (found != all.end()) bone = *found;
}

void VertebreaRemote::update() {
    // The exchange stands last, so the flag is set only once there is a bone to take.
    if (!target || !bone || std::exchange(retarget, true)) return;
    bone->setPosition(object().position());
    bone->setParent(object());
}

}  // namespace Tessera
