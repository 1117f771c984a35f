#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {

/// A flat shape in screen pixels. Those of a `Body2D` bump into all others whose layers they meet; what touches is told
/// by `contactBegan2D`, as with a `Collider`.
class Collider2D : public Component {
public:
    bool letsPass = false;  // only notices who comes in
    float bounce = 0;       // 1 gives back all speed; of two, the greater counts
    float friction = 0.4f;

    void enabled() override;
    void disabled() override;

protected:
    friend class Physics2D;
    /// In the object's own space: its corners, or the middle of a circle.
    struct Outline {
        std::vector<Vector2> points;
        float radius = 0;
    };
    virtual Outline outline() const = 0;
};

}  // namespace engine
