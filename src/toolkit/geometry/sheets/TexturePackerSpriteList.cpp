/*
 * Turns the JSON description of a sprite sheet into sprites with texture coordinates, sorted by
 * name. Each missing or unreadable value ends the whole reading with an exception that names the
 * sheet, so there is never a partial list.
 */
#include "toolkit/geometry/sheets/TexturePackerSpriteList.h"

#include <algorithm>
#include <string>

#include "engine/data/TextAsset.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/extensions/MathfExtensions.h"

namespace Tessera {

std::vector<TexturePackerSprite> TexturePackerSpriteList::GetSpriteList(const TextAsset* sheetInfo) {
    if (!sheetInfo) return {};
    const auto lacks = [&](const std::string& what) {
        return std::runtime_error("the sprite sheet \"" + sheetInfo->name + "\" has no " + what);
    };
    // Takes a JSON number as it is, or else a text that can be parsed as one.
    const auto number = [&](const game::JsonValue& table, const std::string& key, const std::string& owner) {
        if (const auto* value = table[key].as<double>()) return float(*value);
        const auto* text = table[key].as<std::string>();
        if (const auto value = game::MathfExtensions::tryParseFloat(text ? *text : "")) return *value;
        throw lacks("number \"" + key + "\" for " + owner);
    };

    bool isJson = false;
    const game::JsonValue root = game::VJJSONParser::JsonDecode(sheetInfo->text, isJson);
    const auto* frames = root["frames"].as<game::JsonValue::Table>();
    if (!isJson || !frames) throw lacks("table \"frames\"");
    const float width = number(root["meta"]["size"], "w", "its size"),
                height = number(root["meta"]["size"], "h", "its size");
    // Both sizes are divisors later; the negated form also refuses NaN.
    if (!(width > 0 && height > 0)) throw lacks("size");

    std::vector<TexturePackerSprite> sprites;
    for (const auto& entry : *frames) {
        const auto pixels = [&](const char* key) { return number(entry.second["frame"], key, entry.first); };
        // Tiling and offset hold pixels until SetToUVScale converts them. On a sheet of 100 by
        // 200, a frame at 10, 20 of 50 by 40 gets the tiling 0.5, 0.2 and the offset 0.1, 0.7.
        sprites.push_back({entry.first, {pixels("w"), pixels("h")}, {pixels("x"), pixels("y")}, {}});
        sprites.back().SetToUVScale(width, height);
    }
    std::sort(sprites.begin(), sprites.end(), TexturePackerSpriteNameOrder());
    return sprites;
}

}  // namespace Tessera
