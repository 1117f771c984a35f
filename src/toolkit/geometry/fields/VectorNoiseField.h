#pragma once
#include "toolkit/geometry/fields/VectorField.h"
#include "toolkit/geometry/numbers/PerlinNoise.h"

namespace Tessera {

/// Soft, random currents, which may drift.
class VectorNoiseField : public VectorField {
public:
    int width = 10, height = 10, depth = 10;  // cells along x, along z and along y
    float gridnoise = 0.01f;                  // how much changes from one cell to the next
    bool animating = false;
    Vector3 animationAxis{0, 1, 0};  // cells a second

    Vector3 animationOffset;

    void start() override { CalculateField(); }
    void update() override {
        if (animating) CalculateField();
    }
    void SetupField() override;
    void CalculateField() override;

private:
    PerlinNoise noise;
};

}  // namespace Tessera
