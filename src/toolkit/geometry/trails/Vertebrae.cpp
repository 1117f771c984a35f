/*
 * Makes one bone of a chain follow a trail. SetParentAndChild and SetLengths record the starting
 * pose and distances, then UpdatePositionFromTrail sets a target that UpdateTransform approaches.
 * The trail's search must have begun, and bones must ask in order of growing distanceFromHead.
 */
#include "toolkit/geometry/trails/Vertebrae.h"

#include "engine/core/Text.h"
#include "toolkit/geometry/trails/TrailController.h"
#include "toolkit/geometry/trails/VertebraeController.h"

namespace Tessera {

COMPONENT(Vertebrae) { FIELD(headOffset); }

void Vertebrae::SetParentAndChild(const VertebraeController& controller, int index,
                                  const std::vector<Ref<Vertebrae>>& array) {
    const Vector3 here = object().position();
    originalRotation = object().rotation();
    lastBone = index + 1 == int(array.size());
    parentVertebrae = index > 0 ? array.at(size_t(index - 1)) : Ref<Vertebrae>();
    childVertebrae = lastBone ? Ref<Vertebrae>() : array.at(size_t(index + 1));
    // The first bone has no parent and measures from the controller's origin instead.
    DistanceToParent =
        distance(here, parentVertebrae ? parentVertebrae->object().position() : controller.OriginPosition());
    DistanceToChild = childVertebrae ? distance(here, childVertebrae->object().position()) : 0;
}

void Vertebrae::SetLengths(const VertebraeController& controller) {
    // A straight line, not the sum of the distances between bones.
    distanceFromHead = distance(object().position(), controller.OriginPosition());
}

void Vertebrae::UpdatePositionFromTrail(TrailController& trail) {
    Quaternion onTrail;
    trail.GetPositionAndRotation(object(), distanceFromHead, targetPosition, onTrail);
    targetRotation = onTrail * originalRotation * Quaternion::euler(headOffset);
}

void Vertebrae::UpdateTransform() {
    // Goes half of the remaining way per call: after three calls towards a fixed target, an eighth
    // is left.
    object().setPosition(lerp(object().position(), targetPosition, 0.5f));
    object().setRotation(slerp(object().rotation(), targetRotation, 0.5f));
}

int Vertebrae::CompareByName(const Vertebrae* a, const Vertebrae* b) {
    // A null sorts before a bone, and two nulls are equal.
    return a && b ? compareTexts(a->object().name, b->object().name) : int(a != nullptr) - int(b != nullptr);
}

}  // namespace Tessera
