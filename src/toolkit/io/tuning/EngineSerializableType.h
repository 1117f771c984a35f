/*
 * Wraps the engine's vectors, quaternions and rectangles so that code can handle them through one
 * base class. SerializableAs holds the value and compares it, Restore() gives it back as a
 * variant, and the named structs add a getter with the exact type. isSerializableType lets
 * templates tell these wrappers from other types.
 */
#pragma once
#include <algorithm>
#include <array>
#include <bit>
#include <type_traits>
#include <variant>

#include "engine/core/Maths.h"

namespace Tessera {

/// A value that the engine keeps as several floats, as it is recorded, compared and sent.
class EngineSerializableType {
public:
    using EngineValue =
        std::variant<engine::Vector2, engine::Vector3, engine::Vector4, engine::Quaternion, engine::Rect>;

    virtual ~EngineSerializableType() = default;
    virtual EngineValue Restore() const = 0;
};

template <class T>
class SerializableAs : public EngineSerializableType {
public:
    using Value = T;

    // Not explicit, so a plain engine value converts by itself, also on the right of ==.
    SerializableAs(const Value& value = {}) : value_(value) {}

    EngineValue Restore() const override { return value_; }
    /// Nearly the same: each of the floats may have been rounded.
    bool operator==(const SerializableAs& other) const {
        using Floats = std::array<float, sizeof(Value) / sizeof(float)>;
        // Goes float by float: a value of 12 bytes becomes 3 floats. Two quaternions of opposite
        // sign thus differ, though they turn alike. bit_cast compiles only if Value is trivially
        // copyable and exactly as large as the array.
        return std::ranges::equal(std::bit_cast<Floats>(value_), std::bit_cast<Floats>(other.value_),
                                  [](float one, float two) { return engine::approximately(one, two); });
    }

protected:
    Value value_;
};

struct Vector2Serializable : SerializableAs<engine::Vector2> {
    using SerializableAs::SerializableAs;
    engine::Vector2 ToVector2() const { return value_; }
};
struct Vector3Serializable : SerializableAs<engine::Vector3> {
    using SerializableAs::SerializableAs;
    engine::Vector3 ToVector3() const { return value_; }
};
struct Vector4Serializable : SerializableAs<engine::Vector4> {
    using SerializableAs::SerializableAs;
    engine::Vector4 ToVector4() const { return value_; }
};
struct QuaternionSerializable : SerializableAs<engine::Quaternion> {
    using SerializableAs::SerializableAs;
    engine::Quaternion ToQuaternion() const { return value_; }
};
struct RectSerializable : SerializableAs<engine::Rect> {
    using SerializableAs::SerializableAs;
    engine::Rect ToRect() const { return value_; }
};

// True for the base class itself too, false for a bare engine value.
template <class T>
constexpr bool isSerializableType = std::is_base_of_v<EngineSerializableType, T>;

}  // namespace Tessera
