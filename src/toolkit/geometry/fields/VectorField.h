#pragma once
#include <optional>

#include "toolkit/geometry/fields/SpatialType.h"

namespace Tessera {

/// Base of the fields that know a direction for every place in a box.
class VectorField : public Component {
public:
    Ref<QZBounds> qzbounds;

    std::optional<SpatialType<Vector3>> directions;

    virtual void SetupField() = 0;
    virtual void CalculateField() = 0;
    /// Zero outside the box, and before it is set up.
    virtual Vector3 GetDirection(const Vector3& position) const;
};

}  // namespace Tessera
