#pragma once
#include <cstdint>
#include <vector>

namespace Tessera {

/// A soft field of values from 0 to 1, the same for the same seed, mirrored about each axis.
class PerlinNoise {
public:
    PerlinNoise() { NoiseSeed(0); }

    float Noise(float x, float y = 0, float z = 0) const;
    /// How many layers, each half as coarse as the one before, and how much fainter each is.
    void NoiseDetail(int lod, float falloff = 0);
    void NoiseSeed(std::uint32_t what);
    /// Half a cosine wave, from 0 to 1: how the way into a cell blends its corners.
    static float Noise_fsc(float i);

private:
    int octaves = 4;
    float ampFalloff = 0.5f;
    std::vector<float> lattice;
};

}  // namespace Tessera
