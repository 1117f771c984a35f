#include "toolkit/geometry/fields/VectorNoiseField.h"

namespace Tessera {

COMPONENT(VectorNoiseField) {
    BASE(VectorField);
    FIELD(width);
    FIELD(height);
    FIELD(depth);
    FIELD(gridnoise);
    FIELD(animating);
    FIELD(animationAxis);
}

void VectorNoiseField::SetupField() {
    animationOffset = {};
    directions.emplace(width, depth, height, *qzbounds);
}

void VectorNoiseField::CalculateField() {
    if (!directions) SetupField();
    animationOffset += animationAxis * Time::delta;
    const auto flow = [&](float a, float b, float c) { return 4 * noise.Noise(a, b, c) - 2; };  // it stays near a half
    for (int x = 0; x < directions->Width() - 1; ++x)
        for (int y = 0; y < directions->Height() - 1; ++y)
            for (int z = 0; z < directions->Depth() - 1; ++z) {
                const auto [a, b, c] = (animationOffset + Vector3{float(x), float(y), float(z)}) * gridnoise;
                directions->SetAtIndex({flow(a, b, c), flow(b, c, a), flow(c, b, a)}, x, y, z);
            }
}

}  // namespace Tessera
