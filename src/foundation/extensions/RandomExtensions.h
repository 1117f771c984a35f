#pragma once
#include "engine/core/Random.h"

namespace game::RandomExtensions {

bool Bool(float chance);

/// Anywhere in the box on the named axes, in its middle on the others.
engine::Vector3 GetXYInBounds(const engine::Bounds& box);
engine::Vector3 GetYZInBounds(const engine::Bounds& box);
engine::Vector3 GetXZInBounds(const engine::Bounds& box);
engine::Vector3 GetXYZInBounds(const engine::Bounds& box);

engine::Color GetColor();
/// Each of red, green and blue between the two.
engine::Color GetColor(float min, float max);
engine::Color GetColor(const engine::Color& minimum, const engine::Color& maximum);

}  // namespace game::RandomExtensions
