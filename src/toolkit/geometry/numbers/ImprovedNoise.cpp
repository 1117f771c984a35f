/*
 * Computes gradient noise on a lattice that repeats every 256 units along each axis. A point is
 * split into its cell and its place within it, the table turns the cell's eight corners into
 * hashes, and each hash picks a slope. The eight results are blended along x, then y, then z, with
 * faded weights that hide the cell borders.
 */
#include "toolkit/geometry/numbers/ImprovedNoise.h"

#include <cstdint>

#include "foundation/extensions/MathfExtensions.h"

namespace Tessera {

using engine::Vector3;

namespace {

constexpr uint8_t kPermutation[256] = {
    151, 160, 137, 91,  90,  15,  131, 13,  201, 95,  96,  53,  194, 233, 7,   225, 140, 36,  103, 30,  69,  142,
    8,   99,  37,  240, 21,  10,  23,  190, 6,   148, 247, 120, 234, 75,  0,   26,  197, 62,  94,  252, 219, 203,
    117, 35,  11,  32,  57,  177, 33,  88,  237, 149, 56,  87,  174, 20,  125, 136, 171, 168, 68,  175, 74,  165,
    71,  134, 139, 48,  27,  166, 77,  146, 158, 231, 83,  111, 229, 122, 60,  211, 133, 230, 220, 105, 92,  41,
    55,  46,  245, 40,  244, 102, 143, 54,  65,  25,  63,  161, 1,   216, 80,  73,  209, 76,  132, 187, 208, 89,
    18,  169, 200, 196, 135, 130, 116, 188, 159, 86,  164, 100, 109, 198, 173, 186, 3,   64,  52,  217, 226, 250,
    124, 123, 5,   202, 38,  147, 118, 126, 255, 82,  85,  212, 207, 206, 59,  227, 47,  16,  58,  17,  182, 189,
    28,  42,  223, 183, 170, 213, 119, 248, 152, 2,   44,  154, 163, 70,  221, 153, 101, 155, 167, 43,  172, 9,
    129, 22,  39,  253, 19,  98,  108, 110, 79,  113, 224, 232, 178, 185, 112, 104, 218, 246, 97,  228, 251, 34,
    242, 193, 238, 210, 144, 12,  191, 179, 162, 241, 81,  51,  145, 235, 249, 14,  239, 107, 49,  192, 214, 31,
    181, 199, 106, 157, 184, 84,  204, 176, 115, 121, 50,  45,  127, 4,   150, 254, 138, 236, 205, 93,  222, 114,
    67,  29,  24,  72,  243, 141, 128, 195, 78,  66,  215, 61,  156, 180,
};

// The mask lets callers pass sums past 255: the corner after cell 255 reads entry 0, which closes
// the repeat.
int shuffled(int i) { return kPermutation[i & 255]; }

/// Splits a coordinate into the lattice cell below it, 0 to 255, and the way into that cell.
int cellOf(float& x) {
    // NaN and infinity become 0, as they have no cell and cannot be converted to int.
    if (!std::isfinite(x)) x = 0;
    const float below = std::floor(x);
    x -= below;
    // `fmod` comes first because a huge coordinate would not fit an int. For -1.25 the floor is
    // -2, `x` becomes 0.75 and the mask turns -2 into 254.
    return int(std::fmod(below, 256.0f)) & 255;
}

}  // namespace

float ImprovedNoise::Noise(float x, float y, float z) {
    // `cellOf` also cuts its argument down to the fraction, so the fades must come after it.
    const int X = cellOf(x), Y = cellOf(y), Z = cellOf(z);
    const float u = Fade(x), v = Fade(y), w = Fade(z);
    const int A = shuffled(X) + Y, B = shuffled(X + 1) + Y;
    // Indexed by the step in y, then the step in x; the step in z is added in `alongX`.
    const int corners[2][2] = {{shuffled(A) + Z, shuffled(B) + Z}, {shuffled(A + 1) + Z, shuffled(B + 1) + Z}};
    const auto alongX = [&](int up, int deep) {
        return Lerp(u, Grad(shuffled(corners[up][0] + deep), x, y - float(up), z - float(deep)),
                    Grad(shuffled(corners[up][1] + deep), x - 1, y - float(up), z - float(deep)));
    };
    return Lerp(w, Lerp(v, alongX(0, 0), alongX(1, 0)), Lerp(v, alongX(0, 1), alongX(1, 1)));
}

Vector3 ImprovedNoise::Noisev(const Vector3& v, float scale) {
    return {Noise(v.x + scale, v.y, v.z), Noise(v.x, v.y + scale, v.z), Noise(v.x, v.y, v.z + scale)};
}

Vector3 ImprovedNoise::NoiseAngle(const Vector3& v) {
    const float angle = game::MathfExtensions::Map(Noisef(v), 0.25f, 0.75f, 0, game::MathfExtensions::PI2);
    // Sine and cosine of one angle give length 1; angle 0 points along z.
    return {std::sin(angle), 0, std::cos(angle)};
}

float ImprovedNoise::Grad(int hash, float x, float y, float z) {
    // Only the low four bits count. Hash 5 takes `x` and `z` and its lowest bit negates the first,
    // giving -x + z.
    const int h = hash & 15;
    const float u = h < 8 ? x : y;
    const float v = h < 4 ? y : h == 12 || h == 14 ? x : z;
    return (h & 1 ? -u : u) + (h & 2 ? -v : v);
}

}  // namespace Tessera
