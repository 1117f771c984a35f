/*
 * Draws random truths, points and colours from the engine's generator; the four box functions
 * differ only in the axes they hand to pointInBox.
 */
#include "foundation/extensions/RandomExtensions.h"

namespace game::RandomExtensions {

using engine::Bounds;
using engine::Color;
using engine::Random;
using engine::Vector3;

namespace {

Vector3 pointInBox(const Bounds& box, std::initializer_list<int> axes) {
    Vector3 point = box.center;
    // A draw from 0 to 1 becomes a factor from -1 to 1 on the extent: centre 10, extent 2 and a
    // draw of 0.75 give 10 + 0.5 * 2 = 11.
    for (const int axis : axes) point[axis] += (2 * Random::value() - 1) * box.extents[axis];
    return point;
}

}  // namespace

bool Bool(float chance) { return Random::value() < chance; }

Vector3 GetXYInBounds(const Bounds& box) { return pointInBox(box, {0, 1}); }
Vector3 GetYZInBounds(const Bounds& box) { return pointInBox(box, {1, 2}); }
Vector3 GetXZInBounds(const Bounds& box) { return pointInBox(box, {0, 2}); }
Vector3 GetXYZInBounds(const Bounds& box) { return pointInBox(box, {0, 1, 2}); }

Color GetColor() { return GetColor(0, 1); }
// The braces put the draws in order.
Color GetColor(float min, float max) {
    return Color{Random::range(min, max), Random::range(min, max), Random::range(min, max), 1};
}
Color GetColor(const Color& minimum, const Color& maximum) {
    // Alpha is drawn too, so this takes four draws where the overload above takes three.
    return Color{Random::range(minimum.r, maximum.r), Random::range(minimum.g, maximum.g),
                 Random::range(minimum.b, maximum.b), Random::range(minimum.a, maximum.a)};
}

}  // namespace game::RandomExtensions
