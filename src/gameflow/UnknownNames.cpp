#include "gameflow/UnknownNames.h"

#include <algorithm>
#include <functional>
#include <set>

#include "config/ConfigurationController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/SpawnController.h"
#include "enemies/waves/WaveDefinition.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {
namespace {

using NameTest = std::function<bool(const std::string&)>;

template <class T>
NameTest isAssetOf() {
    std::set<std::string> names;
    for (const std::string& name : Assets::current().names(TypeOf<T>::info)) names.insert(lowered(name));
    return [names](const std::string& name) { return names.contains(lowered(name)); };
}

std::vector<std::string> entriesOfLootTable(const std::string& name) {
    const LootDropTableController& loot = LootDropTableController::instance();
    const std::string key = lowered(name);
    return loot.tableExists(key) ? loot.allLootInTable(key) : loot.allLootEntriesInChunkedTables(key);
}

/// Puts a name that the configuration gives before `Assets::checkNames`, with the first line that holds both words.
void mentionFromConfiguration(const std::string& kind, const std::string& wordBefore, const std::string& name) {
    const TextAsset& configuration = *ConfigurationController::instance()->localConfigFile;
    const std::string text = lowered(configuration.text);
    Outline entry;
    entry.text = name;
    entry.file =
        std::make_shared<const std::string>(Assets::current().fileOf(configuration.type(), configuration.name));
    for (const std::string& line : split(text, '\n')) {
        ++entry.line;
        const std::vector<std::string> words = split(line, '\t');
        if (std::find(std::ranges::find(words, lowered(wordBefore)), words.end(), lowered(name)) != words.end()) break;
    }
    Assets::current().mention(kind, entry);
}

/// The names themselves, and the entries of the loot tables that they are drawn from.
void checkWithTables(const std::string& kind, const std::string& kindOfTable, const NameTest& exists) {
    std::set<std::string> seen;
    Assets::current().checkNames(kindOfTable, [&](const std::string& table) {
        const std::vector<std::string> entries = entriesOfLootTable(table);
        if (seen.insert(table).second)
            for (const std::string& entry : entries)
                if (!exists(entry)) mentionFromConfiguration(kind, table, entry);
        return !entries.empty();
    });
    Assets::current().checkNames(kind, exists);
}

void checkEnemyNames() {
    const Ref<EnemyInfoController> infos = EnemyInfoController::instance();
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    if (!infos || !factory) return;
    const NameTest hasBlueprint = [&](const std::string& id) { return bool(factory->blueprintWithName(id, false)); };
    for (const std::string& id : infos->allEnemyIDs())
        if (!hasBlueprint(id)) mentionFromConfiguration("enemy blueprint", "enemyConfig", id);
    Assets::current().checkNames("enemy blueprint", hasBlueprint);
    checkWithTables("enemy", "table of enemies", [&](const std::string& id) { return bool(infos->infoForEnemy(id)); });
}

}  // namespace

void reportUnknownNames() {
    Assets& assets = Assets::current();
    checkEnemyNames();
    if (const Ref<SpawnController> points = findComponent<SpawnController>())
        checkWithTables("spawn point", "table of spawn points",
                        [&](const std::string& name) { return bool(points->spawnPointWithName(name)); });
    checkWithTables("wave", "table of waves", isAssetOf<WaveDefinition>());
    checkWithTables("mission", "table of missions", isAssetOf<MissionDefinition>());
    assets.checkNames("quest", isAssetOf<QuestDefinition>());
    assets.checkNames("loot table", [](const std::string& name) { return !entriesOfLootTable(name).empty(); });
    if (const Ref<PanelHelper> panels = findComponent<PanelHelper>())
        assets.checkNames("panel", [&](const std::string& name) { return bool(panels->panelWithName(name)); });
}

}  // namespace game
