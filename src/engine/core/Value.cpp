/*
 * Turns a held value into a flag, a number or a text. Each conversion looks for its own kind
 * first, then for kinds that can stand in for it, and parses a held text. The flag and number
 * conversions throw if no kind fits, while `toText` has an answer for whatever is held.
 */
#include "engine/core/Value.h"

#include <cstdio>
#include <cstdlib>

#include "engine/core/SceneObject.h"
#include "engine/data/Field.h"

namespace engine {
namespace {

[[noreturn]] void wrongKind(const char* wanted) {
    throw std::invalid_argument(std::string("a value was to be ") + wanted + " and is not");
}

}  // namespace

bool Value::empty() const { return std::holds_alternative<std::monostate>(held_); }

// A float is not taken: a held 1.0f throws, while the int 1 gives true.
bool Value::toBool() const {
    if (const bool* flag = std::get_if<bool>(&held_)) return *flag;
    if (const int* number = std::get_if<int>(&held_)) return *number != 0;
    if (const auto* text = std::get_if<std::string>(&held_)) return parseField<bool>(*text);
    wrongKind("a flag");
}

// A fraction is cut off towards zero, so 2.9 gives 2 and -2.9 gives -2.
int Value::toInt() const {
    if (const int* number = std::get_if<int>(&held_)) return *number;
    if (const float* number = std::get_if<float>(&held_)) return int(*number);
    if (const bool* flag = std::get_if<bool>(&held_)) return *flag;
    if (const auto* text = std::get_if<std::string>(&held_)) return parseField<int>(*text);
    wrongKind("a whole number");
}

float Value::toFloat() const {
    if (const float* number = std::get_if<float>(&held_)) return *number;
    if (const int* number = std::get_if<int>(&held_)) return float(*number);
    if (const auto* text = std::get_if<std::string>(&held_)) return parseField<float>(*text);
    wrongKind("a number");
}

std::string Value::toText() const {
    return std::visit(
        [this](const auto& held) -> std::string {
            using T = std::decay_t<decltype(held)>;
            if constexpr (std::is_same_v<T, std::monostate>)
                return "";
            else if constexpr (std::is_same_v<T, std::any>)
                return held.type().name();
            else if constexpr (std::is_same_v<T, AnyRef>) {
                // A reference to a component or an asset also ends as "none", since the cast to
                // SceneObject gives null.
                const Ref<SceneObject> object = as<SceneObject>();
                return object ? object->name : "none";
            } else
                return printField(held);
        },
        held_);
}

}  // namespace engine
