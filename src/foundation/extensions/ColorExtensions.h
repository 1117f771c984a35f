#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Picture.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game::ColorExtensions {

using engine::Color;

/// "255,128,0,255" and back. A text that is too short gives transparent black, a channel that is no number 0; both with
/// an error in the log.
std::string ColorToString(const Color& color, char delimiter);
Color StringToColor(std::string_view text, char delimiter);

/// Red, green and blue grow along x, y and z of the box.
Color GetColorFromPositionInBounds(const engine::Vector3& point, const engine::Bounds& box);
/// By [red][green][blue], from the brightest down.
std::vector<std::vector<std::vector<Color>>> GetColorCube(int n);

inline bool Approximately(const Color& a, const Color& b) { return MathfExtensions::Approximately(a, b); }
inline bool Approximately(engine::Pixel a, engine::Pixel b) { return a == b; }

}  // namespace game::ColorExtensions
