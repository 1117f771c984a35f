/*
 * Checks that the names which content, texts and commands use belong to something that exists, and
 * has the others reported. Each check builds a `NameTest` from what is loaded, such as assets,
 * scene objects or loot tables, and hands it to `Assets::checkNames` with a kind such as "gun";
 * the names asked for wait in `Assets` as mentions under that same kind. Names found only in the
 * configuration, such as the entries of loot tables, are first mentioned and then tested like the
 * others. `reportUnknownNames` runs all of it and gathers the names from texts and calls before
 * the first check.
 */
#include "gameflow/UnknownNames.h"

#include <algorithm>
#include <filesystem>
#include <functional>
#include <set>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/SpawnController.h"
#include "enemies/waves/WaveDefinition.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "engine/draw/Texture.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/NamesInTexts.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/GameModifierPack.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/PlayerController.h"
#include "player/ShipMount.h"
#include "player/battery/GunBattery.h"
#include "player/battery/UpgradeController.h"
#include "player/wingmen/Wingman.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/rewards/DailyRewardMysteryController.h"
#include "progression/secrets/SimpleCharacterUnlocker.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/carousel/TerrainNubbin.h"
#include "screens/sidepanels/MerchAdPanel.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuScreen.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"
#include "world/sky/LightController.h"
#include "world/sound/SoundLibrary.h"
#include "world/terrain/SpecialTerrainWestern.h"

namespace game {
namespace {

using NameTest = std::function<bool(const std::string&)>;

// The names are taken once, in lower case, so the test ignores case and does not see assets that
// are added later. The set is captured by value because the test outlives this function.
template <class T>
NameTest isAssetOf() {
    std::set<std::string> names;
    for (const std::string& name : Assets::current().names(TypeOf<T>::info)) names.insert(lowered(name));
    return [names](const std::string& name) { return names.contains(lowered(name)); };
}

// A plain table is looked for first, so it hides chunked ones of the same name. Callers take an
// empty result to mean that there is no such table.
std::vector<std::string> entriesOfLootTable(const std::string& name) {
    const LootDropTableController& loot = LootDropTableController::instance();
    const std::string key = lowered(name);
    return loot.tableExists(key) ? loot.allLootInTable(key) : loot.allLootEntriesInChunkedTables(key);
}

/// Puts a name that the configuration gives before `Assets::checkNames`, with the first line that holds both words.
void mentionFromConfiguration(const std::string& kind, const std::string& wordBefore, const std::string& name) {
    const TextAsset& configuration = *ConfigurationController::instance()->localConfigFile;
    // The whole text is lowered so that both words are found in any case, while `entry.text` keeps
    // the name as it was given.
    const std::string text = lowered(configuration.text);
    Outline entry;
    entry.text = name;
    entry.file =
        std::make_shared<const std::string>(Assets::current().fileOf(configuration.type(), configuration.name));
    // The count goes up before the line is looked at, and the loop stops at the match, so
    // `entry.line` is left at that line. Without a match it ends at the last line.
    for (const std::string& line : split(text, '\n')) {
        ++entry.line;
        const std::vector<std::string> words = split(line, '\t');
        // The second search starts where the first one stopped, so the name counts only from
        // `wordBefore` onwards. With the words "lootentry", "coin_drops", "coin", the table
        // "coin_drops" and the entry "coin" fit; had "coin" stood before the table, they would
        // not. If `wordBefore` is missing, both searches end at `words.end()` and the line is
        // passed over.
        if (std::find(std::ranges::find(words, lowered(wordBefore)), words.end(), lowered(name)) != words.end()) break;
    }
    Assets::current().mention(kind, entry);
}

/// The names themselves, and the entries of the loot tables that they are drawn from.
void checkWithTables(const std::string& kind, const std::string& kindOfTable, const NameTest& exists) {
    // Several places may ask for the same table. Its entries are looked at only the first time, or
    // a bad entry would be mentioned once for each of those places.
    std::set<std::string> seen;
    // This test also has a side effect: while it answers whether the table has entries, it
    // mentions the ones that do not exist under `kind`. The tables must therefore be checked
    // before the names, or these mentions would come too late for the last call.
    Assets::current().checkNames(kindOfTable, [&](const std::string& table) {
        const std::vector<std::string> entries = entriesOfLootTable(table);
        if (seen.insert(table).second)
            for (const std::string& entry : entries)
                if (!exists(entry)) mentionFromConfiguration(kind, table, entry);
        return !entries.empty();
    });
    Assets::current().checkNames(kind, exists);
}

/// What a list holds, by names in lower case.
template <class List, class NameOf>
NameTest isIn(const List& list, NameOf nameOf) {
    // The test keeps its own copy of the names, so the list may be a temporary, but whatever is
    // added to it afterwards does not count.
    std::set<std::string> names;
    for (const auto& each : list) names.insert(lowered(nameOf(each)));
    return [names](const std::string& name) { return names.contains(lowered(name)); };
}
NameTest isIn(const std::vector<std::string>& names) {
    return isIn(names, [](const std::string& name) { return name; });
}
// Takes the part behind the last "/", as "red" from "ships/red"; a name without a "/" stays whole.
const auto nameOfFile = [](const auto& asset) { return split(asset->name, '/').back(); };

template <class E>
NameTest isMemberOf() {
    return isIn(enumNames(E()).members(), [](const EnumNames::Member& member) { return member.name; });
}

/// A landscape with a "-" before it keeps an enemy out.
NameTest isEnemyTag() {
    const NameTest isTag = isIn(EnvironmentController::stringListForKey("enemy tags"));
    const NameTest isLandscape = isIn(LootDropTableController::instance().allLootInTable("all_terrain_tags_table"));
    // The "-" is cut off only for the landscape: `starts_with` gives 1 or 0 as the start for
    // `substr`, so "-city" is looked up as "city", and "city" stays as it is. A tag from the list
    // "enemy tags" has to match as written.
    return [=](const std::string& tag) { return isTag(tag) || isLandscape(tag.substr(tag.starts_with('-'))); };
}

void checkEnemyNames() {
    const Ref<EnemyInfoController> infos = EnemyInfoController::instance();
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    // Without both of these no enemy could be judged, so the whole group is left out instead of
    // calling each name unknown.
    if (!infos || !factory) return;
    // Holds `factory` by reference, so this test must not be kept beyond this function.
    const NameTest hasBlueprint = [&](const std::string& id) { return bool(factory->blueprintWithName(id, false)); };
    checkWithTables("blueprint", "table of blueprints", hasBlueprint);
    checkWithTables("enemy tag", "table of enemy tags", isEnemyTag());
    // Each enemy in the configuration needs a blueprint of its own name, even if nothing else asks
    // for it. Only those without one are mentioned, at their "enemyConfig" line, and the check
    // below then reports them.
    for (const std::string& id : infos->allEnemyIDs())
        if (!hasBlueprint(id)) mentionFromConfiguration("enemy blueprint", "enemyConfig", id);
    Assets::current().checkNames("enemy blueprint", hasBlueprint);
    checkWithTables("enemy", "table of enemies", [&](const std::string& id) { return bool(infos->infoForEnemy(id)); });
}

/// A secret pilot whom neither a deed nor a daily reward brings would stay a secret for ever.
void checkSecretPilots(const SpecialCharacterController& roster) {
    // Gathers the pilots that can be earned: from a setting, from mystery rewards, from the
    // unlockers in the world and from the western terrains. The list must be complete before
    // `isEarned` is made, since `isIn` copies it. A new way to earn a pilot has to be added here.
    std::vector<std::string> earned = {EnvironmentController::stringForKey("xmas_secret_unlock_character_id")};
    for (const DailyReward& reward : EconomyController::instance()->dailyRewards)
        if (reward.isMystery) earned.push_back(DailyRewardMysteryController::pilotIn(reward.mysteryID));
    for (const auto* deed : World::current().findAll<SimpleCharacterUnlocker>(true))
        earned.push_back(deed->unlockCharacterID);
    for (const auto* prairie : World::current().findAll<SpecialTerrainWestern>(true))
        earned.push_back(prairie->unlockCharacterID);
    const NameTest isEarned = isIn(earned);
    // These mentions are made in order to fail the check below, so that its report can point to
    // the "enablecharacter" line of the pilot.
    for (const auto& pilot : roster.orderedCharacters)
        if (pilot->isSecret() && !isEarned(pilot->characterID))
            mentionFromConfiguration("deed that earns", "enablecharacter", pilot->characterID);
    Assets::current().checkNames("deed that earns", isEarned);
}

void checkPilotNames() {
    Assets& assets = Assets::current();
    const auto nameOfObject = [](const auto& component) { return component->object().name; };
    const NameTest hasHead = isIn(assets.blueprintNames()), hasPicture = isIn(assets.fileNames(TypeOf<Texture>::info));
    assets.checkNames("head", hasHead);
    // Both faces are needed: a pilot "ace" must have the textures "portraits/ace_reaction_neutral"
    // and "portraits/ace_reaction_alert".
    assets.checkNames("portrait", [&](const std::string& pilot) {
        const std::string portrait = "portraits/" + pilot + "_reaction_";
        return hasPicture(portrait + "neutral") && hasPicture(portrait + "alert");
    });
    assets.checkNames("world", isIn(World::current().findAll<TerrainNubbin>(true),
                                    [](const auto* marker) { return marker->characterPackID; }));
    if (const auto roster = findComponent<SpecialCharacterController>()) {
        checkSecretPilots(*roster);
        assets.checkNames("pilot", [&](const std::string& name) {  // in gold, too, and whoever has only a head
            const std::string id = lowered(name);
            // The suffix of a gold variant is cut off before the roster is asked. Without the
            // suffix `rfind` gives `npos`, and `substr` then keeps the whole id. The head is
            // looked up with the id uncut.
            return roster->getCharacterInfo(id.substr(0, id.rfind(SpecialCharacterController::goldVariantSuffix))) ||
                   hasHead(id);
        });
    }
    if (const auto ship = findComponent<PlayerController>())
        assets.checkNames("plane", isIn(ship->allShipMounts, nameOfObject));
    if (const auto carousel = findComponent<CharacterSelectionController>())
        assets.checkNames("backdrop", isIn(carousel->backdropTextureList, nameOfFile));
    if (const auto progression = findComponent<VerticalProgressionController>())
        assets.checkNames("ability", isIn(progression->abilities, nameOfFile));
}

void checkLandscapeNames() {
    Assets& assets = Assets::current();
    // A landscape is known by the plain loot table that bears its name; chunked tables do not
    // count here.
    const auto isLandscape = [](const std::string& table) {
        return LootDropTableController::instance().tableExists(lowered(table));
    };
    assets.checkNames("landscape", isLandscape);
    assets.checkNames("landscape of a tune", [&](const std::string& key) {  // "city_terrain_table, cafe"
        // Only the part before the first comma names the landscape, here "city_terrain_table"; the
        // rest is not checked. A key without a comma is taken whole.
        return isLandscape(split(key, ',').front());
    });
    if (const auto lights = findComponent<LightController>())
        assets.checkNames("light rig", isIn(lights->lightCollections, [](const auto& each) { return each.name; }));
}

/// What can come later, and the deeds that bring it, as "flights_forest".
void checkNewcomers(const NameTest& isUpgrade) {
    Assets& assets = Assets::current();
    const NameTest isBlueprint = isIn(assets.blueprintNames()), isWave = isAssetOf<WaveDefinition>(),
                   isMission = isAssetOf<MissionDefinition>(), isQuest = isAssetOf<QuestDefinition>();
    // One match is enough, as the name alone does not tell which of these sorts is meant.
    assets.checkNames("newcomer", [&](const std::string& name) {
        return isBlueprint(name) || isWave(name) || isMission(name) || isQuest(name) || isUpgrade(name);
    });
    const NameTest isDeed = isIn({"pilots", "flights", "bosses", "quests", "victories", "flights_before_quests"});
    const NameTest isLandscape = isIn(LootDropTableController::instance().allLootInTable("all_terrain_tags_table"));
    assets.checkNames("deed", [&](const std::string& deed) {
        // The cut is made at the last "_", because a deed may hold some of its own:
        // "flights_before_quests_forest" gives "flights_before_quests" and "forest". The whole
        // name is tried first, for deeds without a landscape. The test against `npos` keeps a name
        // without any "_" from being cut.
        const std::size_t end = deed.rfind('_');
        return isDeed(deed) || (end != deed.npos && isDeed(deed.substr(0, end)) && isLandscape(deed.substr(end + 1)));
    });
}

void checkUpgradeNames() {
    Assets& assets = Assets::current();
    const auto slots = World::current().findAll<CarouselItemSlot>(true);
    assets.checkNames("boost", isIn(slots, [](const auto* slot) { return slot->itemIdKey; }));
    if (const auto upgrades = findComponent<UpgradeController>()) {
        const NameTest isUpgrade = isIn(upgrades->itemActions, [](const auto& action) { return action.itemKey; });
        assets.checkNames("upgrade", isUpgrade);
        // Newcomers may be upgrades, so they and their deeds are checked only where an
        // `UpgradeController` is found.
        checkNewcomers(isUpgrade);
    }
    if (const auto battery = findComponent<GunBattery>())
        assets.checkNames("gun", isIn(battery->guns, [](const auto& gun) { return gun.powerupKey; }));
    if (const auto factory = ObjectFactory::instance())
        assets.checkNames("wingman", [&](const std::string& name) {
            // A blueprint of that name is not enough; it must also carry a `Wingman`.
            const Ref<SceneObject> blueprint = factory->blueprintWithName(name, false);
            return blueprint && blueprint->component<Wingman>();
        });
}

void checkAchievementNames() {
    Assets& assets = Assets::current();
    // The members of an enum need nothing from the scene, so these two kinds are checked even if
    // the function returns early below.
    assets.checkNames("difficulty", isMemberOf<DifficultyLevel>());
    assets.checkNames("achievement type", isMemberOf<AchievementScoringType>());
    const auto achievements = findComponent<AchievementController>();
    if (!achievements) return;
    // Boosts are added to the blueprints because an achievement can count either of them.
    std::vector<std::string> countable = assets.blueprintNames();
    for (const auto* boost : World::current().findAll<CarouselItemSlot>(true)) countable.push_back(boost->itemIdKey);
    const NameTest isTag = isEnemyTag(), isOther = isIn({"gold", "secret", "escortseconds"});
    assets.checkNames("thing to count", [&](const std::string& name) {
        // Part of a name is enough, so "star" stands for "GoldStar" as well as "StarBlue". Only
        // the countable names are lowered here, so `name` has to come in lower case to be found in
        // them.
        const auto hasItInItsName = [&](const std::string& each) { return lowered(each).find(name) != each.npos; };
        return isTag(name) || isOther(name) || std::ranges::any_of(countable, hasItInItsName);
    });
    assets.checkNames("medal", [&](const std::string& name) { return bool(achievements->iconNamed(name)); });
    assets.checkNames("achievement", [&](const std::string& name) { return bool(achievements->groupOfLevel(name)); });
}

void checkTextAndPanelNames() {
    // A key whose text is empty counts as unknown, just like one that has no text.
    const NameTest isText = [](const std::string& key) { return !LocalizationController::stringForKey(key).empty(); };
    if (LocalizationController::instance()) Assets::current().checkNames("text", isText);
    const Ref<PanelHelper> panels = findComponent<PanelHelper>();
    // Without panels the mixed kind is left out too, since a name that is no text might still be a
    // panel.
    if (!panels) return;
    const NameTest isPanel = [&](const std::string& name) { return bool(panels->panelWithName(name)); };
    Assets::current().checkNames("panel", isPanel);
    Assets::current().checkNames("text or panel",
                                 [&](const std::string& name) { return isText(name) || isPanel(name); });
}

/// The library must know what bosses ask for, and bosses must ask for what the library has of them. All of them have
/// been read when their blueprints were checked.
void checkSoundNames() {
    const auto library = findComponent<SoundLibrary>();
    if (!library) return;
    Assets& assets = Assets::current();
    // Taking the mentions removes them, so they are put back at once for `checkNames`. The copy in
    // `asked` serves the opposite question further down: whether any boss asks for a given action.
    const std::vector<Outline> asked = assets.takeMentions("sound of a boss");
    for (const Outline& each : asked) assets.mention("sound of a boss", each);
    assets.checkNames("sound of a boss", [&](const std::string& key) {
        return library->audioListForBossActionWithID(key) || library->loopForEnemyWithID(key);
    });
    assets.checkNames("voice", [&](const std::string& pilot) {
        // A voice is complete only with all three lists, for flavor, kills and deaths; if one is
        // missing, the pilot is reported.
        return library->audioListForPlayerFlavorWithID(pilot) && library->audioListForPlayerKillWithID(pilot) &&
               library->audioListForPlayerDeathWithID(pilot);
    });
    const NameTest isAsked = isIn(asked, [](const Outline& each) { return each.text; });
    assets.checkNames("boss action", isAsked);
    assets.checkNames("enemy or boss action", [&](const std::string& key) {
        return isAsked(key) || EnemyInfoController::instance()->infoForEnemy(key);
    });
}

void checkMerchandiseNames() {
    Assets& assets = Assets::current();
    assets.checkNames("piece of merchandise", MerchAdPanel::hasAd);
    if (const auto panel = World::current().find<MerchAdPanel>(true))
        assets.checkNames("picture of merchandise", isIn(panel->sprites, nameOfFile));
}

void checkMissionNames() {
    const auto missions = findComponent<DailyMissionController>();
    if (!missions) return;
    const auto nameOf = [](const auto& asset) { return asset->name; };
    const NameTest isModifier = isIn(missions->allModifiers, nameOf), isPack = isIn(missions->allModifierPacks, nameOf);
    // Packs and single modifiers share one kind, so either may stand where a modifier is named.
    Assets::current().checkNames("modifier", [&](const std::string& name) { return isModifier(name) || isPack(name); });
}

/// Gives the names in calls like "showPanelWithName ScorePanel" to those that are checked.
void mentionNamesInCalls() {
    // On the left is the message as content calls it, on the right the kind under which its
    // argument is checked. A call that is missing here leaves its names under the message, where
    // no check in `reportUnknownNames` looks for them.
    constexpr std::pair<const char*, const char*> kinds[] = {{"activateGunWithName", "gun"},
                                                             {"activateSpecialGunWithName", "gun"},
                                                             {"showPanelWithName", "panel"},
                                                             {"hidePanelWithName", "panel"},
                                                             {"showScreenWithName", "screen"}};
    // The names move from the message to the kind and keep their file and line. This has to happen
    // before that kind is checked.
    for (const auto& [message, kind] : kinds)
        for (const Outline& name : Assets::current().takeMentions(message)) Assets::current().mention(kind, name);
}

/// "content/flight/waves/paths.content:5: ", where the wave begins.
std::string placeOfWave(const std::string& name) {
    std::error_code noFolder;
    // With an error code the iterator does not throw if the folder cannot be opened; the loop then
    // has no turns, and the place stays empty.
    for (const auto& file : std::filesystem::recursive_directory_iterator(Assets::current().folder(), noFolder)) {
        if (file.path().extension() != ".content") continue;
        const std::vector<std::string> lines = split(files::read(file.path()).value_or(""), '\n');
        // The whole line must be equal, case included, so "WaveDefinition swarm2" is not taken for
        // the wave "swarm".
        const auto found = std::ranges::find(lines, "WaveDefinition " + name);
        if (found != lines.end()) return file.path().string() + ":" + std::to_string(found - lines.begin() + 1) + ": ";
    }
    return {};
}

/// A wave reads either its list of spawn points or its table, as `waveSpawnType` says.
void checkSpawnsOfWaves() {
    Assets& assets = Assets::current();
    for (const std::string& name : assets.names(TypeOf<WaveDefinition>::info)) {
        const Ref<WaveDefinition> wave = assets.get<WaveDefinition>(name);
        const bool readsList = wave->waveSpawnType == WaveSpawnType::randomList;
        // The field that is not read must be empty: `randomSpawnTable` if the wave reads its list,
        // `spawns` if it reads the table. A wave that fills both is reported for the one it
        // ignores.
        if (readsList ? wave->randomSpawnTable.empty() : wave->spawns.empty()) continue;
        // `placeOfWave` searches the content folder anew each time, so it is called only for a
        // wave that is to be reported.
        log::error(placeOfWave(name) + "the wave \"" + name + "\" ignores its " +
                   (readsList ? "randomSpawnTable" : "spawns") + ", as its waveSpawnType is " +
                   engine::nameOf(wave->waveSpawnType));
    }
}

}  // namespace

void reportUnknownNames() {
    Assets& assets = Assets::current();
    // These two add names to the mentions, so they come before all checks; a name added after the
    // check of its kind would be missed.
    mentionNamesInTexts();
    mentionNamesInCalls();
    checkPilotNames();
    checkLandscapeNames();
    checkUpgradeNames();
    checkMissionNames();
    checkAchievementNames();
    checkMerchandiseNames();
    checkSpawnsOfWaves();
    // Has to run before `checkSoundNames`, which counts on the bosses having been read through
    // their blueprints.
    checkEnemyNames();
    checkTextAndPanelNames();
    checkSoundNames();
    if (const Ref<SpawnController> points = findComponent<SpawnController>())
        checkWithTables("spawn point", "table of spawn points",
                        [&](const std::string& name) { return bool(points->spawnPointWithName(name)); });
    // Waves and missions can be drawn from loot tables, so the entries of those tables are tested
    // along with the names.
    checkWithTables("wave", "table of waves", isAssetOf<WaveDefinition>());
    checkWithTables("mission", "table of missions", isAssetOf<MissionDefinition>());
    assets.checkNames("quest", isAssetOf<QuestDefinition>());
    // Plain and chunked tables both count, but a table without entries is reported as if it did
    // not exist.
    assets.checkNames("loot table", [](const std::string& name) { return !entriesOfLootTable(name).empty(); });
    // An empty script is treated like a missing one.
    assets.checkNames("script", [](const std::string& name) {
        return !ConfigurationController::instance()->scriptWithName(name).empty();
    });
    assets.checkNames("screen", [&](const std::string& name) { return assets.has(name, TypeOf<MenuScreen>::info); });
}

}  // namespace game
