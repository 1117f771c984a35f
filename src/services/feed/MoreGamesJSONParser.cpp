/*
 * Turns the feed's JSON text into entries whose pictures are still names. Wrong or missing fields
 * become empty values instead of errors, so only a text that is no JSON object fails as a whole.
 */
#include "services/feed/MoreGamesJSONParser.h"

#include <algorithm>

#include "foundation/collections/VJJSONParser.h"

namespace game {
namespace {

// The value is copied out, so the result does not depend on the JSON tree.
template <class T>
T feedField(const JsonValue& json, const char* name) {
    const T* value = json[name].as<T>();
    return value ? *value : T();
}

GameEntityRaw feedEntry(const JsonValue& json) {
    const auto text = [&](const char* name) { return feedField<std::string>(json, name); };
    // Clamped before the casts below, as converting a double beyond the range of int is undefined:
    // 3e9 becomes 1000000.
    const auto number = [&](const char* name) { return std::clamp(feedField<double>(json, name), -1e6, 1e6); };
    GameEntityRaw raw{{}, text("logo"), text("bgImg"), text("mgButton"), text("btnImg")};
    GameEntity& game = raw.entity;
    game.appID = text("appID");
    game.adType = text("adType");
    game.title = text("title");
    game.desc = text("desc");
    game.hide = text("hide");
    game.descColour = text("descColour");
    game.bgColour = text("bgColour");
    game.borderColour = text("borderColour");
    game.bgTileCount = int(number("bgTileCount"));
    game.bgTileRotation = float(number("bgTileRotation"));
    game.btnLink = text("btnLink");
    game.btnText = text("btnText");
    game.lastUpdate = text("lastUpdate");
    // The banner's name stays in the entity, from where pictureNames takes it.
    game.bannerString = text("banner");
    for (const JsonValue& event : feedField<JsonValue::List>(json, "events"))
        game.events.push_back({feedField<std::string>(event, "title"), feedField<std::string>(event, "start"),
                               feedField<std::string>(event, "end")});
    return raw;
}

}  // namespace

std::optional<std::vector<GameEntityRaw>> MoreGamesJSONParser::parse(std::string_view text) {
    bool isJson = false;
    const JsonValue feed = VJJSONParser::JsonDecode(text, isJson);
    // Callers rely on the difference: nothing means a failed feed, while an object without games
    // is a valid, empty list.
    if (!isJson || !feed.as<JsonValue::Table>()) return {};
    std::vector<GameEntityRaw> games;
    for (const JsonValue& entry : feedField<JsonValue::List>(feed, "games"))
        if (entry.as<JsonValue::Table>()) games.push_back(feedEntry(entry));
    return games;
}

}  // namespace game
