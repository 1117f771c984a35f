/*
 * Packs several player store values into one JSON text, an object with the group's name and a list
 * of key and value pairs, and unpacks such a text again.
 */
#include "services/cloud/KeyValueGroup.h"

#include "foundation/collections/VJJSONParser.h"
#include "store/EconomyController.h"

namespace game {

// The list is not searched first, so a key stored twice appears twice, each time with the value it
// had at that call.
void KeyValueGroup::storeKeyAndValue(std::string_view key) {
    if (EconomyController::playerHasKey(key))
        groupedKeyValues.push_back({std::string(key), EconomyController::playerStringForKey(key)});
}

std::string KeyValueGroup::toJson() const {
    JsonValue::List members;
    for (const auto& [key, value] : groupedKeyValues) {
        JsonValue::Table member;
        member["key"] = key;
        member["value"] = value;
        members.push_back(std::move(member));
    }
    JsonValue::Table group;
    group["groupKey"] = groupKey;
    group["groupedKeyValues"] = std::move(members);
    return VJJSONParser::JsonEncode(std::move(group)).value_or("");
}

std::optional<KeyValueGroup> KeyValueGroup::fromJson(std::string_view text) {
    bool isJson = false;
    const JsonValue json = VJJSONParser::JsonDecode(text, isJson);
    const auto* name = json["groupKey"].as<std::string>();
    const auto* members = json["groupedKeyValues"].as<JsonValue::List>();
    if (!name || !members) return {};
    KeyValueGroup group{*name, {}};
    for (const JsonValue& member : *members) {
        const auto *key = member["key"].as<std::string>(), *value = member["value"].as<std::string>();
        // A member without a text for both key and value is left out and the rest is kept. Only a
        // missing name or list makes the whole group fail.
        if (key && value) group.groupedKeyValues.push_back({*key, *value});
    }
    return group;
}

}  // namespace game
