#pragma once
#include <string>
#include <variant>
#include <vector>

#include "engine/core/OrderedMap.h"

namespace game {

/// What a JSON text holds: nothing, a flag, a number, a text, or a list or table of such values.
struct JsonValue {
    using List = std::vector<JsonValue>;
    using Table = engine::OrderedMap<std::string, JsonValue>;

    std::variant<std::monostate, bool, double, std::string, List, Table> held;

    JsonValue() = default;
    JsonValue(bool flag) : held(flag) {}
    JsonValue(int number) : held(double(number)) {}
    JsonValue(double number) : held(number) {}
    JsonValue(const char* text) : held(std::string(text)) {}
    JsonValue(std::string text) : held(std::move(text)) {}
    JsonValue(List list) : held(std::move(list)) {}
    JsonValue(Table table) : held(std::move(table)) {}

    bool empty() const { return std::holds_alternative<std::monostate>(held); }
    /// Null when it is something else: `if (const auto* name = value["name"].as<std::string>())`.
    template <class T>
    const T* as() const {
        return std::get_if<T>(&held);
    }
    /// An entry of a table; an empty value when there is none, or no table.
    const JsonValue& operator[](const std::string& key) const {
        static const JsonValue none;
        const Table* table = as<Table>();
        const JsonValue* entry = table ? table->find(key) : nullptr;
        return entry ? *entry : none;
    }
};

}  // namespace game
