#pragma once
#include "engine/core/Curve.h"
#include "engine/draw/models/Renderer.h"

namespace engine {

/// A band through points that always shows its flat side to the camera.
class LineRenderer : public Renderer {
public:
    std::vector<Vector3> positions;
    bool inWorld = true;               // else the points move with the object
    bool loops = false;                // from the last point back to the first
    Curve width = Curve::constant(1);  // along the line, from 0 to 1
    float widthMultiplier = 0.1f;
    Color startColor = Color::white;
    Color endColor = Color::white;

    Bounds bounds() const override;
    void paint(Painter& painter, const Camera& camera) override;
};

}  // namespace engine
