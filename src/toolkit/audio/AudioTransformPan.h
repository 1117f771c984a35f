#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Slides the sources below it past the place where it began, which is where the listener should be.
class AudioTransformPan : public Component {
public:
    float normalisedValue = 0;  // at 0 the lowest corner of the group is at that place, at 1 the highest

    void start() override;
    void update() override;
    /// Gets there in three seconds.
    void SetTarget(float value);
    Routine MoveValue(float from, float to, float duration);

private:
    Vector3 startPosition, lower, upper;
};

}  // namespace Tessera
