#pragma once
#include <cstddef>
#include <vector>

namespace Tessera {

/// Sines and cosines read from a table, by the entry at or below the angle.
class SinCosLUT {
public:
    static constexpr float DEFAULT_PRECISION = 0.25f;  // degrees per entry

    /// The table that all share.
    static const SinCosLUT& GetDefaultInstance();

    explicit SinCosLUT(float precision = DEFAULT_PRECISION) { Setup(precision); }
    /// Fills the table anew, with an entry for each so many degrees.
    void Setup(float precision);

    /// Of an angle in radians.
    float Sin(float theta) const { return sinLUT[size_t(index(theta))]; }
    float Cos(float theta) const { return sinLUT[size_t((quadrant + index(theta)) % period)]; }
    static float Sine(float v) { return GetDefaultInstance().Sin(v); }
    static float Cosine(float v) { return GetDefaultInstance().Cos(v); }

    int GetPeriod() const { return period; }
    float GetPrecision() const { return precision; }
    const std::vector<float>& GetSinLUT() const { return sinLUT; }

private:
    int index(float theta) const;

    std::vector<float> sinLUT;
    float precision = 0, rad2deg = 0;
    int period = 0, quadrant = 0;
};

}  // namespace Tessera
