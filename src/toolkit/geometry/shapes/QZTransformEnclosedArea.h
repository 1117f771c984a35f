#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// An area on the ground behind a chain of lines from object to object. Nothing closes it between the last and the
/// first.
class QZTransformEnclosedArea : public Component {
public:
    std::vector<Ref<SceneObject>> transforms;
    Ref<SceneObject> inside;  // stands on the right side of all of them

    bool IsInside(const SceneObject& transform) const { return IsInside(transform.position()); }
    bool IsInside(const Vector3& v) const;
};

}  // namespace Tessera
