#include "toolkit/geometry/curves/BernsteinPolynomial.h"

namespace Tessera {

BernsteinPolynomial::BernsteinPolynomial(int res) : resolution(res) {
    const float step = 1.0f / float(res - 1);
    float t = 0;
    for (int i = 0; i < res; ++i, t += step) {
        const float a = 1 - t;
        b0.push_back(a * (a * a));
        b1.push_back(3 * t * (a * a));
        b2.push_back(a * (3 * t * t));
        b3.push_back(t * (t * t));
    }
}

}  // namespace Tessera
