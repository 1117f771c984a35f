#pragma once
#include <cmath>
#include <cstdint>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/core/Maths.h"
#include "engine/data/Enum.h"
#include "toolkit/geometry/numbers/Easing.h"

/// Numbers out of texts, and small sums. The parsers read every number style of one fixed culture, whatever the
/// device's language, and answer 0 or false to anything else.
namespace game::MathfExtensions {

inline constexpr float PI2 = 6.2831855f;

int32_t parseInt(std::string_view text);
int64_t parseLong(std::string_view text);
float parseFloat(std::string_view text);
double parseDouble(std::string_view text);
/// These tell a 0 from a text that is no number.
std::optional<int32_t> tryParseInt(std::string_view text);
std::optional<float> tryParseFloat(std::string_view text);
/// True for "yes", "true", "y" and "1" in any letter case.
bool parseBool(std::string_view text);
/// By name in any letter case, or by number; anything else throws.
template <class T>
T parseEnum(std::string_view text) {
    const auto value = enumNames(T{}).value(text);
    if (!value) throw std::invalid_argument("no such name: " + std::string(text));
    return T(*value);
}
template <class T>
T tryParseEnum(std::string_view text, T otherwise) {
    return T(enumNames(T{}).value(text).value_or(int(otherwise)));
}
/// "x,y" and "x,y,z", with or without brackets around; what is missing is 0.
engine::Vector2 parseVector2(std::string_view text);
engine::Vector3 parseVector3(std::string_view text);

template <class T>
T Min(T a, T b) {
    return a < b ? a : b;
}
template <class T>
T Min(T a, T b, T c) {
    return Min(Min(a, b), c);
}
template <class T>
T Max(T a, T b) {
    return a > b ? a : b;
}
template <class T>
T Max(T a, T b, T c) {
    return Max(Max(a, b), c);
}
float Min(std::span<const float> values);
float Max(std::span<const float> values);
int Min(std::span<const int> values);
int Max(std::span<const int> values);
template <class T>
T Constrain(T value, T low, T high) {
    return value < low ? low : value > high ? high : value;
}
template <class T>
T Abs(T value) {
    return value < 0 ? -value : value;
}
template <class T>
T Sq(T value) {
    return value * value;
}
/// 1 for exponents below 1.
double Pow(double base, int exponent);
inline float Wrap(float value, float length) { return std::fmod(value, length); }

inline float Dist(float x1, float x2) { return std::fabs(x2 - x1); }
inline float Dist(engine::Vector2 a, engine::Vector2 b) { return distance(a, b); }
inline float Dist(const engine::Vector3& a, const engine::Vector3& b) { return distance(a, b); }
inline float DistSq(float x1, float x2) { return Sq(x2 - x1); }
inline float DistSq(engine::Vector2 a, engine::Vector2 b) { return (b - a).squaredLength(); }
inline float DistSq(const engine::Vector3& a, const engine::Vector3& b) { return (b - a).squaredLength(); }
inline float Mag(engine::Vector2 v) { return v.length(); }
inline float Mag(const engine::Vector3& v) { return v.length(); }
inline float Degrees(float radians) { return radians * 57.29578f; }
inline float Radians(float degrees) { return degrees * 0.017453292f; }
engine::Vector2 GetUnitOnCircle(float degrees, float radius);

/// From one range to another, also beyond its ends.
inline float Map(float value, float istart, float istop, float ostart, float ostop) {
    return (value - istart) / (istop - istart) * (ostop - ostart) + ostart;
}
engine::Vector3 Map(const engine::Vector3& value, const engine::Vector3& istart, const engine::Vector3& istop,
                    const engine::Vector3& ostart, const engine::Vector3& ostop);
inline float MapClamped(float val, float srcMin, float srcMax, float dstMin, float dstMax) {
    return val >= srcMax ? dstMax : val <= srcMin ? dstMin : Map(val, srcMin, srcMax, dstMin, dstMax);
}
/// Rounds towards `rightMin`; a left range without length gives `rightMin`.
int MapInt(int value, int leftMin, int leftMax, int rightMin, int rightMax);
inline float Norm(float value, float start, float stop) { return (value - start) / (stop - start); }
/// Not clamped.
inline float Lerp(float start, float stop, float amount) { return start + (stop - start) * amount; }
inline float LerpEaseIn(float start, float stop, float amount, Tessera::EasingType type) {
    return Lerp(start, stop, engine::clamp01(Tessera::Easing::EaseIn(amount, type)));
}
inline float LerpEaseOut(float start, float stop, float amount, Tessera::EasingType type) {
    return Lerp(start, stop, engine::clamp01(Tessera::Easing::EaseOut(amount, type)));
}
inline float LerpEaseInOut(float start, float stop, float amount, Tessera::EasingType type) {
    return Lerp(start, stop, engine::clamp01(Tessera::Easing::EaseInOut(amount, type)));
}

inline bool FloatEquals(float a, float b, float epsilon) { return std::fabs(a - b) < epsilon; }
inline bool Approximately(float a, float b) { return engine::approximately(a, b); }
inline bool Approximately(engine::Vector2 a, engine::Vector2 b) {
    return Approximately(a.x, b.x) && Approximately(a.y, b.y);
}
inline bool Approximately(const engine::Vector3& a, const engine::Vector3& b) { return engine::approximately(a, b); }
bool Approximately(const engine::Vector4& a, const engine::Vector4& b);
bool Approximately(const engine::Quaternion& a, const engine::Quaternion& b);
bool Approximately(const engine::Color& a, const engine::Color& b);

}  // namespace game::MathfExtensions
