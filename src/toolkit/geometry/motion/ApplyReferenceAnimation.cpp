/*
 * Pairs objects by name once at start, then copies local position, rotation and scale from source
 * to target in each late update. Children added or renamed later are not picked up. As the values
 * are local, each target moves relative to its own parent.
 */
#include "toolkit/geometry/motion/ApplyReferenceAnimation.h"

#include <algorithm>

namespace Tessera {

COMPONENT(ApplyReferenceAnimation) {
    FIELD(target);
    FIELD(recursive);
}

void ApplyReferenceAnimation::Pair::copy() const {
    if (!source || !target) return;
    target->setLocalPosition(source->localPosition());
    target->setLocalRotation(source->localRotation());
    target->setLocalScale(source->localScale());
}

void ApplyReferenceAnimation::start() {
    pairs.push_back({object(), target});
    if (recursive) AddChildren(object(), *target);
}

void ApplyReferenceAnimation::lateUpdate() {
    for (const Pair& pair : pairs) pair.copy();
}

void ApplyReferenceAnimation::AddChildren(const SceneObject& sourceParent, const SceneObject& targetParent) {
    for (SceneObject* source : sourceParent.children()) {
        // Of several target children with one name, the first is taken.
        const auto namesake = std::ranges::find(targetParent.children(), source->name, &SceneObject::name);
        if (namesake == targetParent.children().end()) continue;
        pairs.push_back({source, *namesake});
        AddChildren(*source, **namesake);
    }
}

}  // namespace Tessera
