#include "progression/pilots/SpecialCharacterController.h"

#include <algorithm>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "config/SharedCommands.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "player/ShipMount.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/SpecialCharacter.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(SpecialCharacterController) {
    FIELD(terrain);
    MESSAGE(bootstrap);
}

namespace {

constexpr const char* kPrizeTable = "chunked_character_unlock_table";
constexpr int kEveryone = 1000, kBeginners = 4;  // unlocked items up to which a chunk of the table holds

std::string baseOf(const std::string& id) {
    return replaced(lowered(id), SpecialCharacterController::goldVariantSuffix, "");
}
std::string goldOf(const std::string& id) { return id + SpecialCharacterController::goldVariantSuffix; }

/// The random pilot stands for the others, and flies only when there are none.
std::string anyButRandom(std::vector<std::string> ids) {
    if (ids.size() > 1) std::erase_if(ids, [](const std::string& id) { return baseOf(id) == kRandomPilot; });
    return SystemHelper::randomElement(ids);
}

void addOnce(std::vector<std::string>& list, const std::string& key) {
    if (std::ranges::find(list, key) == list.end()) list.push_back(key);
}

}  // namespace

Ref<SpecialCharacterController> SpecialCharacterController::instance() {
    static PerRun<Ref<SpecialCharacterController>> sharedInstance;
    if (!*sharedInstance) sharedInstance = findComponent<SpecialCharacterController>();
    if (!*sharedInstance) ZDebug::LogError("No SpecialCharacterController. Add one to the scene.");
    return *sharedInstance;
}

const SharedWord adjustPilotsWord("adjustWeightingPilots",
                                  &SpecialCharacterController::adjustPilotPrizeMachineWeighting);

void SpecialCharacterController::bootstrap() {
    if (!terrain) terrain = findComponent<TerrainMachine>();
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    dispatcher.registerFunction("enableCharacter", *this, &SpecialCharacterController::enableCharacter);
    dispatcher.registerFunction("enableItem", *this, &SpecialCharacterController::enableItem);
    dispatcher.registerFunction("changeTerrain",
                                [self = Ref(this)](Command& command) { self->setTerrain(command[1]); });
    dispatcher.registerFunction("setCharacterBlock", *this, &SpecialCharacterController::setCharacterBlock);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerHeadWillChangeNotification",
                       &SpecialCharacterController::headWillChangeNotification);
    server.addObserver(*this, "CycleTerrain", &SpecialCharacterController::cycleTerrain);
}

// --- The script's words

void SpecialCharacterController::enableCharacter(Command& theCommand) {
    CharacterMeta& meta = *orderedCharacters.emplace_back(std::make_unique<CharacterMeta>(theCommand));
    addTerrainKey(meta.defaultTerrainKey);
    addShipKey(meta.defaultShipKey);
    meta.characterBlock = characterBlock;
    meta.level = EconomyController::playerIntForKey(meta.characterID + "_level");
    characterSettings[meta.characterID] = &meta;
    if (meta.availableInPrizeMachine) {
        LootDropTableController& loot = LootDropTableController::instance();
        loot.addChunkedLootEntry(kPrizeTable, kEveryone, meta.characterID, meta.prizeMachineWeight);
        if (meta.defaultTerrainKey != "forest_terrain_table" && characterBlock == "originalpack")
            loot.addChunkedLootEntry(kPrizeTable, kBeginners, meta.characterID, meta.prizeMachineWeight);
    }
    const std::string& id = meta.characterID;
    if (id != "goodguy_piggy" && id != "goodguy_piggy_gold" && id != kRandomPilot) goldPrizeMachinePilots.push_back(id);
}

void SpecialCharacterController::enableItem(Command& theCommand) {
    items_[theCommand[1]] = {theCommand.intForArg(2), theCommand.intForArg(5), theCommand.intForArg(4),
                             MathfExtensions::parseBool(theCommand[3])};
}

void SpecialCharacterController::setCharacterBlock(Command& theCommand) {
    characterBlock = theCommand[1];
    orderedCharacterBlocks.push_back(characterBlock);
}

void SpecialCharacterController::addTerrainKey(const std::string& key) { addOnce(allTerrainKeys, key); }
void SpecialCharacterController::addShipKey(const std::string& key) { addOnce(allShipKeys, key); }

// --- Prices

const SpecialCharacterController::Item& SpecialCharacterController::item(const std::string& id) const {
    static const Item none;
    const auto found = items_.find(lowered(id));
    return found == items_.end() ? none : found->second;
}

int SpecialCharacterController::costForItem(const std::string& itemID) const { return item(itemID).cost; }
int SpecialCharacterController::ticketCostForItem(const std::string& itemId) const { return item(itemId).ticketCost; }
int SpecialCharacterController::offsetForItem(const std::string& itemID) const { return item(itemID).offset; }
bool SpecialCharacterController::itemShowsAd(const std::string& itemID) const { return item(itemID).showsAd; }

// --- Chance

std::string SpecialCharacterController::choosePrizeMachineCharacter(int chunkCount, bool unique) {
    if (unique) return chooseNewPrizeCharacter(chunkCount);
    const char* const counterKey = "prize_machine_repeat_counter";
    const int repeats = EconomyController::playerIntForKey(counterKey);
    const std::string last = lowered(EconomyController::playerStringForKey("prize_machine_last_item", "none"));
    std::string id;
    for (int draw = 0; draw < 3 && (draw == 0 || lowered(id) == last); ++draw)
        id = LootDropTableController::instance().dropChunkedLoot(kPrizeTable, chunkCount);
    const bool isNew = !EconomyController::itemIsPermanentlyUnlocked(id);
    const bool mayRepeat = EnvironmentController::intForKey("max prize repeats") >= repeats + 1;
    EconomyController::setPlayerIntForKey(counterKey, !isNew && mayRepeat ? repeats + 1 : 0);
    return isNew || mayRepeat ? id : chooseNewPrizeCharacter(chunkCount);
}

std::string SpecialCharacterController::chooseNewPrizeCharacter(int chunkCount) {
    const std::vector<std::string>& all =
        LootDropTableController::instance().allLootInChunkedTable(kPrizeTable, chunkCount);
    std::vector<std::string> fresh;
    for (const std::string& id : all)
        if (!EconomyController::itemIsPermanentlyUnlocked(id)) fresh.push_back(id);  // one who is lent can be won, too
    return SystemHelper::randomElement(fresh.empty() ? all : fresh);
}

std::string SpecialCharacterController::chooseGoldPrizeMachineCharacter(bool unique, int chunkCount) {
    ZDebug::Log("SpecialCharacterController.chooseGoldPrizeMachineCharacter( ", trueOrFalse(unique), ", ", chunkCount,
                " )");
    std::vector<std::string> candidates;
    for (const std::string& id : goldPrizeMachinePilots)
        if (!unique || !EconomyController::itemIsUnlocked(goldOf(id))) candidates.push_back(goldOf(id));
    if (goldPrizeMachinePilots.empty()) return {};
    if (candidates.empty()) return goldOf(SystemHelper::randomElement(goldPrizeMachinePilots));
    const std::string pick = SystemHelper::randomElement(candidates);
    ZDebug::Log("returning: ", pick);
    return pick;
}

std::string SpecialCharacterController::randomCharacterID() {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    if (!ConfigurationController::KioMode() || !carousel) return randomUnlocked("");
    std::vector<std::string> onShow;
    for (const Ref<CarouselItemSlot>& slot : carousel->allItems) onShow.push_back(slot->itemIdKey);
    return anyButRandom(std::move(onShow));
}

std::string SpecialCharacterController::randomGoldCharacterID() { return randomUnlocked(goldVariantSuffix); }

std::string SpecialCharacterController::randomUnlocked(const char* variantEnding) const {
    std::vector<std::string> unlocked;
    for (const auto& meta : orderedCharacters) {
        const std::string id = meta->characterID + variantEnding;
        if (!CharacterHead::isPiggy(meta->characterID) && EconomyController::itemIsUnlocked(id)) unlocked.push_back(id);
    }
    return anyButRandom(std::move(unlocked));
}

// --- Questions about pilots

CharacterMeta* SpecialCharacterController::pilot(const std::string& id) const {
    const auto found = characterSettings.find(baseOf(id));
    return found == characterSettings.end() ? nullptr : found->second;
}

bool SpecialCharacterController::characterIsEnabled(const std::string& characterID) const {
    return characterSettings.contains(lowered(characterID));
}

std::string SpecialCharacterController::backdropForCharacter(const std::string& characterID) const {
    ZDebug::Log("characterID: ", characterID);
    if (characterID.empty() || characterID.starts_with("itempack_")) return "backdropTileBlueMoney";
    const auto found = characterSettings.find(lowered(characterID));
    return found == characterSettings.end() ? "" : found->second->backdropKey;
}

float SpecialCharacterController::heightForHead(const std::string& characterID) const {
    const CharacterMeta* meta = pilot(characterID);
    return meta ? float(meta->height) : 1;
}

CharacterMeta* SpecialCharacterController::getCharacterInfo(std::string_view id) const {
    for (const auto& character : orderedCharacters)
        if (character->characterID == id) return character.get();
    return nullptr;
}

std::vector<CharacterMeta*> SpecialCharacterController::getCharactersFromCharacterBlock(std::string_view block) const {
    std::vector<CharacterMeta*> members;
    for (const auto& character : orderedCharacters)
        if (character->characterBlock == block) members.push_back(character.get());
    return members;
}

template <class Test>
int SpecialCharacterController::count(Test&& test) const {
    return int(std::ranges::count_if(orderedCharacters, [&](const auto& meta) { return test(*meta); }));
}

namespace {
bool isOwned(const CharacterMeta& meta) { return EconomyController::itemIsUnlocked(meta.characterID); }
bool isOwnedInGold(const CharacterMeta& meta) { return EconomyController::itemIsUnlocked(goldOf(meta.characterID)); }
}  // namespace

int SpecialCharacterController::totalSecretCharactersCount() const {
    return count([](const CharacterMeta& m) { return m.isSecret(); });
}
int SpecialCharacterController::totalSecretCharactersUnlocked() const {
    return count([](const CharacterMeta& m) { return m.isSecret() && isOwned(m); });
}
int SpecialCharacterController::totalNormalCharactersUnlocked() const { return count(isOwned); }
int SpecialCharacterController::totalNormalCharactersUnlockedForProgressCount() const {
    return count([](const CharacterMeta& m) { return m.startingState == "unlocked" || isOwned(m); });
}
int SpecialCharacterController::totalGoldCharactersUnlocked() const { return count(isOwnedInGold); }
bool SpecialCharacterController::unlockedAllPrizeMachineCharacters() const {
    return count([](const CharacterMeta& m) { return m.availableInPrizeMachine && !isOwned(m); }) == 0;
}
bool SpecialCharacterController::unlockedAllGoldPrizeMachineCharacters() const {
    return totalGoldCharactersUnlocked() == totalCharacters();
}

// --- The current one

void SpecialCharacterController::characterDidChange(const std::string& characterID) {
    const std::string id = lowered(characterID), base = baseOf(characterID);
    startSpecial(id);
    PlayerController& ship = *GameController::instance()->player;
    const CharacterMeta* meta = pilot(id);
    if (ship.currentCharacterID == id) {
        if (meta) wearOutfit(*meta);  // his special has just brought its own
        return ZDebug::Log("characterDidChange + CHARACTER DID NOT CHANGE");
    }
    ship.currentCharacterID = id;
    ship.currentCharacterBaseID = base;
    post("CharacterWillChangeNotification");
    if (meta) wearOutfit(*meta);
    post("CharacterDidChangeNotification", id);
}

void SpecialCharacterController::wearOutfit(const CharacterMeta& pilot) {
    setTerrain(pilot.terrainKey);
    PlayerController& ship = *GameController::instance()->player;
    if (ship.shipMount && lowered(ship.shipMount->object().name) == pilot.shipKey) return ship.resetHead();
    ship.changeShipWithKey(pilot.shipKey);
}

void SpecialCharacterController::cycleTerrain() {
    CharacterMeta* meta = pilot(GameController::instance()->currentCharacterKey);
    if (!meta) return;
    meta->cycleTerrain();
    setTerrain(meta->terrainKey);
}

void SpecialCharacterController::setTerrain(const std::string& terrainKey) {
    ZDebug::Log("SpecialCharacterController.setTerrain(): ", terrainKey);
    if (terrain) terrain->replaceTerrainFromTable(terrainKey);
}

void SpecialCharacterController::findSpecials() {
    specials.clear();
    for (SceneObject* child : object().children())
        if (const Ref<SpecialCharacter> special = child->component<SpecialCharacter>()) specials.push_back(special);
}

void SpecialCharacterController::startSpecial(const std::string& lowerID) {
    if (specials.empty()) findSpecials();
    // The old one goes first: it would otherwise undo what the new one has done to the same missiles or the same sun.
    for (const Ref<SpecialCharacter>& special : specials)
        if (special->characterID != lowerID) special->endSpecial();
    for (const Ref<SpecialCharacter>& special : specials) special->startSpecial(lowerID);
}

void SpecialCharacterController::endSpecial() {
    if (specials.empty()) findSpecials();
    for (const Ref<SpecialCharacter>& special : specials) special->endSpecial();
}

void SpecialCharacterController::adjustPilotPrizeMachineWeighting(Command& command) {
    const auto multiplier = MathfExtensions::tryParseFloat(command[5]);
    if (!multiplier)
        return command.setError("syntax error. adjustWeightingPilots <pilotBlock> <tableName> <-> <-> <multiplier>");
    if (!(*multiplier > 1)) return;
    for (const CharacterMeta* pilot : getCharactersFromCharacterBlock(command[1]))
        LootDropTableController::instance().AdjustLootMultiplierInChunkedTable(command[2], pilot->characterID,
                                                                               *multiplier, true);
}

}  // namespace game
