#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// A guide shape: a line from each of its objects to the next.
class GizmoLine : public Component {
public:
    std::vector<Ref<SceneObject>> transforms;

    void drawGizmos() const;
};

}  // namespace Tessera
