#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Lays a mark under each finger and each marker that `QZInput` sees, in the plane of its object.
class TouchMarks : public Component {
public:
    Ref<SceneObject> fingerBlueprint, markerBlueprint;

    void update() override;

private:
    /// Shows the mark of that number at those pixels.
    SceneObject& place(std::vector<Ref<SceneObject>>& marks, std::size_t number, SceneObject& blueprint,
                       const Vector3& pixels);

    std::vector<Ref<SceneObject>> fingers_, markers_;
};

}  // namespace game
