/*
 * Sums layers of smoothed random values into a repeatable field. `NoiseSeed` fills the table that
 * `Noise` reads, so reseeding changes later results. `Noise` splits the coordinates into cells,
 * blends the eight corners around the point, then doubles the cells for the next, finer layer.
 */
#include "toolkit/geometry/numbers/PerlinNoise.h"

#include <cmath>
#include <random>

#include "toolkit/geometry/numbers/SinCosLUT.h"

namespace Tessera {
namespace {

constexpr unsigned kRow = 16, kSheet = 256, kLattice = 4096;

/// A coordinate as the lattice cell below it and the way into that cell.
struct Cell {
    unsigned whole;
    float part;

    explicit Cell(float x) {
        const float place = std::isfinite(x) ? std::fmod(std::fabs(x), float(kLattice)) : 0;
        whole = unsigned(place);
        part = place - float(whole);
    }
    // Doubles the coordinate and keeps it split. `part` starts below 1, so one carry is enough:
    // 3.75 becomes 6 and 1.5, then 7 and 0.5.
    void refine() {
        whole *= 2;
        part *= 2;
        if (part >= 1) ++whole, --part;
    }
};

}  // namespace

float PerlinNoise::Noise(float x, float y, float z) const {
    Cell cx(x), cy(y), cz(z);
    float result = 0, amplitude = 0.5f;
    for (int octave = 0; octave < octaves && amplitude >= 0.001f; ++octave, amplitude *= ampFalloff) {
        const float rx = Noise_fsc(cx.part), ry = Noise_fsc(cy.part);
        const auto at = [this](unsigned i) { return lattice[i % kLattice]; };
        const auto alongX = [&](unsigned i) { return at(i) + rx * (at(i + 1) - at(i)); };
        const auto inSheet = [&](unsigned i) {
            const float near = alongX(i);
            return near + ry * (alongX(i + kRow) - near);
        };
        // Unsigned wrap-around does not change the entry read, because `kLattice` divides 2^32 and
        // `at` takes the remainder.
        const unsigned corner = cx.whole + cy.whole * kRow + cz.whole * kSheet;
        const float near = inSheet(corner);
        result += (near + Noise_fsc(cz.part) * (inSheet(corner + kSheet) - near)) * amplitude;
        cx.refine(), cy.refine(), cz.refine();
    }
    return result;
}

void PerlinNoise::NoiseDetail(int lod, float falloff) {
    if (lod >= 1) octaves = lod;
    if (falloff > 0) ampFalloff = falloff;
}

void PerlinNoise::NoiseSeed(std::uint32_t what) {
    std::mt19937 random(what);
    lattice.resize(kLattice);
    for (float& value : lattice) value = float(random() / 4294967296.0);
}

float PerlinNoise::Noise_fsc(float i) {
    const SinCosLUT& table = SinCosLUT::GetDefaultInstance();
    // Half a period is half a turn. With 1440 entries, 0 reads entry 360 and gives 0, while 1
    // reads entry 1080 and gives 1.
    const int half = table.GetPeriod() / 2;
    return 0.5f * (1 - table.GetSinLUT()[size_t(int((i + 0.5f) * float(half)) % table.GetPeriod())]);
}

}  // namespace Tessera
