#pragma once
#include <any>
#include <string>
#include <type_traits>
#include <variant>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"

namespace engine {

/// What a message or a notification carries: nothing, a number, a text, a vector, an object, or anything else.
/// It keeps its type, and the receiver asks for the one it expects.
class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value) : held_(value) {}
    Value(int value) : held_(value) {}
    Value(float value) : held_(value) {}
    Value(double value) : held_(float(value)) {}
    Value(const char* value) : held_(std::string(value)) {}
    Value(std::string value) : held_(std::move(value)) {}
    Value(const Vector3& value) : held_(value) {}
    Value(const AnyRef& object) : held_(object) {}
    template <class T>
    requires std::is_base_of_v<Object, T> Value(T* object) : held_(AnyRef(object)) {}
    template <class T>
    requires std::is_base_of_v<Object, T> Value(T& object) : held_(AnyRef(&object)) {}
    /// For what none of the above can hold: `Value::of(std::vector<int>{1, 2})`.
    template <class T>
    static Value of(T value) {
        Value result;
        result.held_ = std::any(std::move(value));
        return result;
    }

    bool empty() const;

    /// The held thing if it is a T, else null. For scene objects, components and assets this is a Ref, and a derived
    /// type will do.
    template <class T>
    auto as() const {
        if constexpr (std::is_base_of_v<Object, T>) {
            return Ref<T>(dynamic_cast<T*>(object()));
        } else if constexpr (isKind<T>(static_cast<const Held*>(nullptr))) {
            return std::get_if<T>(&held_);
        } else {
            const std::any* any = std::get_if<std::any>(&held_);
            return any ? std::any_cast<T>(any) : nullptr;
        }
    }
    Object* object() const {
        const AnyRef* ref = std::get_if<AnyRef>(&held_);
        return ref ? ref->object() : nullptr;
    }

    /// Numbers, flags and texts turn into each other where that loses no meaning; else it throws.
    bool toBool() const;
    int toInt() const;
    float toFloat() const;
    /// Never throws; for logs and for texts.
    std::string toText() const;

private:
    using Held = std::variant<std::monostate, bool, int, float, std::string, Vector3, AnyRef, std::any>;
    template <class T, class... Kinds>
    static constexpr bool isKind(const std::variant<Kinds...>*) {
        return (std::is_same_v<T, Kinds> || ...);
    }

    Held held_;
};

}  // namespace engine
