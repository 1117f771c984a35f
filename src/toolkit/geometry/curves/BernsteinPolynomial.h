#pragma once
#include <vector>

namespace Tessera {

/// The weights of the four points of a cubic curve at `resolution` even steps from its start to its end.
class BernsteinPolynomial {
public:
    explicit BernsteinPolynomial(int res = 0);

    std::vector<float> b0, b1, b2, b3;
    int resolution;
};

}  // namespace Tessera
