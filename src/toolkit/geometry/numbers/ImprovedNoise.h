#pragma once
#include "engine/core/Maths.h"

namespace Tessera {

/// A soft field of values around 0, which it is at every whole-numbered point.
class ImprovedNoise {
public:
    static float Noise(float x, float y, float z);
    static float Noisef(float x, float y, float z) { return Noise(x, y, z); }
    static float Noisef(const engine::Vector3& v) { return Noise(v.x, v.y, v.z); }
    /// Three values, each read `scale` further along its own axis.
    static engine::Vector3 Noisev(const engine::Vector3& v, float scale);
    /// A direction on the ground.
    static engine::Vector3 NoiseAngle(const engine::Vector3& v);

    static float Fade(float t) { return t * t * t * (t * (t * 6 - 15) + 10); }
    static float Lerp(float t, float a, float b) { return (b - a) * t + a; }
    /// The slope of one lattice point, chosen by `hash`, followed to x, y, z.
    static float Grad(int hash, float x, float y, float z);
};

}  // namespace Tessera
