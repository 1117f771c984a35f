/*
 * Turns draws from the engine's random source into ranges, directions and text. The functions
 * share that one source, so an added draw or a changed order alters what a seeded run gets
 * afterwards. The vector ranges draw x first, then the other axes in order.
 */
#include "toolkit/geometry/numbers/QZRandom.h"

#include <stdexcept>

namespace Tessera {

using engine::Vector2;
using engine::Vector3;

int QZRandom::Range(int a, int b) {
    if (a > b) throw std::invalid_argument("a random range must not end before it begins");
    return engine::Random::range(a, b);
}

double QZRandom::Range(double a, double b) {
    // 32 coarse bits and 21 finer ones fill the 53 that a double holds; 2097152 is 2^21.
    const std::uint32_t coarse = engine::Random::bits(), fine = engine::Random::bits() >> 11;
    return (b - a) * ((coarse + fine / 2097152.0) / 4294967296.0) + a;
}

Vector2 QZRandom::Range(Vector2 a, Vector2 b) {
    const float x = Range(a.x, b.x);
    return {x, Range(a.y, b.y)};
}

Vector3 QZRandom::Range(const Vector3& a, const Vector3& b) {
    const float x = Range(a.x, b.x), y = Range(a.y, b.y);
    return {x, y, Range(a.z, b.z)};
}

Vector2 QZRandom::OnUnitCircle() {
    const float angle = Next() * 6.2831855f;
    return {std::sin(angle), std::cos(angle)};
}

Vector2 QZRandom::InUnitCircle() {
    const Vector2 edge = OnUnitCircle();
    // Area grows with the square of the radius, so the root spreads points evenly: a draw of 0.25
    // lands at radius 0.5, which encloses a quarter of the disc.
    return edge * std::sqrt(Next());
}

Vector3 QZRandom::OnUnitSphere() {
    // Slices of equal height on a sphere have equal area, so the cosine is drawn evenly; an evenly
    // drawn angle would crowd the poles.
    const float around = Next() * 6.2831855f, down = std::acos(RangeClampedMinusOneToOne());
    return {std::cos(around) * std::sin(down), std::sin(around) * std::sin(down), std::cos(down)};
}

Vector3 QZRandom::InUnitSphere() {
    const Vector3 edge = OnUnitSphere();
    return edge * Next();
}

std::string QZRandom::String(int length, std::string_view charSet) {
    if (length < 0 || charSet.empty()) throw std::invalid_argument("no text can be made of that");
    std::string text;
    while (int(text.size()) < length) text += charSet[size_t(engine::Random::range(0, int(charSet.size())))];
    return text;
}

}  // namespace Tessera
