/*
 * Fills the list with the blueprint of each name the assets know, unless it already has entries,
 * even empty ones.
 */
#include "foundation/pools/ListOfBlueprints.h"

#include "engine/data/Assets.h"

namespace game {

COMPONENT(ListOfBlueprints) { FIELD(blueprints); }

void ListOfBlueprints::created() {
    if (!blueprints.empty()) return;
    Assets& assets = Assets::current();
    for (const std::string& name : assets.blueprintNames()) blueprints.push_back(assets.blueprint(name));
}

}  // namespace game
