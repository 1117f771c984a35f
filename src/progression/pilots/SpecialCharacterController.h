#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/World.h"
#include "progression/pilots/CharacterMeta.h"

namespace game {

class SpecialCharacter;
class TerrainMachine;

/// The roster: all pilots, in the order in which the configuration names them.
class SpecialCharacterController : public Component {
public:
    static constexpr const char* goldVariantSuffix = "_gold";

    Ref<TerrainMachine> terrain;

    static Ref<SpecialCharacterController> instance();

    void bootstrap();
    void enableCharacter(Command& theCommand);
    void enableItem(Command& theCommand);
    void setCharacterBlock(Command& theCommand);
    /// The pilots of a block come more often out of a prize machine.
    void adjustPilotPrizeMachineWeighting(Command& command);
    void addTerrainKey(const std::string& key);
    void addShipKey(const std::string& key);

    // --- Prices; -1 for an item that has none
    int costForItem(const std::string& itemID) const;
    int ticketCostForItem(const std::string& itemId) const;
    int offsetForItem(const std::string& itemID) const;
    bool itemShowsAd(const std::string& itemID) const;

    // --- Chance
    std::string choosePrizeMachineCharacter(int chunkCount, bool unique);
    std::string chooseNewPrizeCharacter(int chunkCount);
    std::string chooseGoldPrizeMachineCharacter(bool unique, int chunkCount);
    /// One of the unlocked pilots; empty when there is none.
    std::string randomCharacterID();
    std::string randomGoldCharacterID();

    // --- Questions about pilots
    bool characterIsEnabled(const std::string& characterID) const;
    std::string backdropForCharacter(const std::string& characterID) const;
    /// How high a pilot's head stands out of the plane; 1 for an unknown one.
    float heightForHead(const std::string& characterID) const;
    /// Null when nobody has exactly this id.
    CharacterMeta* getCharacterInfo(std::string_view id) const;
    std::vector<CharacterMeta*> getCharactersFromCharacterBlock(std::string_view characterBlock) const;
    int totalCharacters() const { return int(orderedCharacters.size()); }
    int totalSecretCharactersCount() const;
    int totalSecretCharactersUnlocked() const;
    int totalNormalCharactersUnlocked() const;
    int totalNormalCharactersUnlockedForProgressCount() const;
    int totalGoldCharactersUnlocked() const;
    bool unlockedAllPrizeMachineCharacters() const;
    bool unlockedAllGoldPrizeMachineCharacters() const;

    // --- The current one
    void characterDidChange(const std::string& characterID);
    /// The landscape and the plane that the player has chosen for him.
    void wearOutfit(const CharacterMeta& pilot);
    void headWillChangeNotification() { endSpecial(); }
    void cycleTerrain();
    void setTerrain(const std::string& terrainKey);
    void findSpecials();
    void startSpecial(const std::string& lowerID);
    void endSpecial();

    std::vector<std::unique_ptr<CharacterMeta>> orderedCharacters;
    std::vector<std::string> orderedCharacterBlocks, allTerrainKeys, allShipKeys, goldPrizeMachinePilots;

private:
    struct Item {
        int cost = -1, ticketCost = -1, offset = 0;
        bool showsAd = true;
    };
    const Item& item(const std::string& id) const;
    /// By id in lower case, without the ending of a gold one.
    CharacterMeta* pilot(const std::string& id) const;
    std::string randomUnlocked(const char* variantEnding) const;
    template <class Test>
    int count(Test&& test) const;

    std::map<std::string, CharacterMeta*> characterSettings;
    std::map<std::string, Item> items_;
    std::string characterBlock;
    std::vector<Ref<SpecialCharacter>> specials;
};

}  // namespace game
