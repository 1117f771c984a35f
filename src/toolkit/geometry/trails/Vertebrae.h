#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

class TrailController;
class VertebraeController;

/// One bone of a body that follows its head.
class Vertebrae : public Component {
public:
    Vector3 headOffset;  // degrees

    Ref<Vertebrae> parentVertebrae, childVertebrae;
    float DistanceToParent = 0, DistanceToChild = 0;
    float distanceFromHead = 0;  // in a straight line, at the start
    bool lastBone = false;

    void SetParentAndChild(const VertebraeController& controller, int index, const std::vector<Ref<Vertebrae>>& array);
    void SetLengths(const VertebraeController& controller);
    void UpdatePositionFromTrail(TrailController& trail);
    /// Goes half the way to its place on the trail.
    void UpdateTransform();
    /// Below 0 when `a` comes first; a null pointer comes before all others.
    static int CompareByName(const Vertebrae* a, const Vertebrae* b);

private:
    Vector3 targetPosition;
    Quaternion targetRotation, originalRotation;
};

}  // namespace Tessera
