/*
 * Builds one turn of sines and maps angles to its entries. Cosine reads the same table a quarter
 * turn further on, so `quadrant`, `period` and the table must change together, as they do in
 * `Setup`.
 */
#include "toolkit/geometry/numbers/SinCosLUT.h"

#include <cmath>
#include <stdexcept>

namespace Tessera {

const SinCosLUT& SinCosLUT::GetDefaultInstance() {
    static const SinCosLUT table;
    return table;
}

void SinCosLUT::Setup(float degrees) {
    // The negated test turns NaN away too.
    if (!(degrees > 0.0001f && degrees <= 360)) throw std::invalid_argument("a sine table needs a step within a turn");
    precision = degrees;
    rad2deg = 57.29578f / degrees;
    period = int(360 / degrees);
    quadrant = period >> 2;
    const float deg2rad = degrees * 0.017453292f;
    sinLUT.clear();
    for (int i = 0; i < period; ++i) sinLUT.push_back(float(std::sin(double(deg2rad * float(i)))));
}

int SinCosLUT::index(float theta) const {
    constexpr float kTurn = 6.2831855f;
    if (!std::isfinite(theta)) return 0;
    // `fmod` keeps the sign of the angle, so a turn is added to keep the index from going
    // negative.
    if (theta < 0) theta = std::fmod(theta, kTurn) + kTurn;
    if (theta > 1e6f) theta = std::fmod(theta, kTurn);  // or the product leaves the range of int
    return int(theta * rad2deg) % period;
}

}  // namespace Tessera
