#pragma once
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"
#include "progression/pilots/PilotAbility.h"

namespace game {

class CharacterMeta;

/// Pilots earn experience, climb a short ladder of levels, and gain abilities on the way. The rest of the game asks
/// here which of them count in this run. Its sources: VerticalProgressionController.cpp (experience) and
/// VerticalProgressionControllerAbilities.cpp.
class VerticalProgressionController : public SingletonNode<VerticalProgressionController> {
public:
    using Keys = std::vector<std::string>;

    static constexpr const char* releaseKey = "VerticalProgression";
    static constexpr const char* xpShorthandKey = "XP_SHORTHAND";
    static constexpr int numberLevels = 5;

    std::vector<Ref<PilotAbility>> abilities;  // all there are
    bool TurnVerticalProgressionOn = false;
    Keys abilityKeys;               // those that any pilot can draw
    Keys pilotSpecificAbilityKeys;  // those that only the pilots they name can draw
    std::vector<Ref<PilotAbility>> activeAbilities;
    float bannerDisplayTime = 3;  // seconds

    std::vector<int> levelConfig;       // the experience that leads to each level from the one before
    Ref<SceneObject> wingcatReference;  // the pilot's own sidekick, while it flies

    void bootstrap();
    /// Gives pilots what their level has come to bring since they reached it.
    void bootstrapDidComplete();
    static bool showVerticalProgressionThisRelease();

    // --- Experience
    /// The experience that leads to the next level; 0 at the top.
    int xpRequirement(int currentLevel) const;
    /// True once for each new level that the current pilot reaches in this run.
    bool shouldLevelUp();
    /// Whether experience that he has earned, but that does not count yet, brings a new level.
    bool currentPilotWillLevelUp() const;
    void addXPDuplicatePrize(const std::string& characterID);
    /// The bar of the current pilot, or of another who has earned something.
    void showLevelProgress(const std::string& pilotId = {});
    const std::string& pilotOfBanner() const;
    void showLevelUp();

    Ref<PilotAbility> getAbilityByKey(const std::string& key) const;

    // --- The abilities of this run
    /// Takes the abilities that stand in the current pilot's slots.
    void setupAbilities();
    /// Abilities do not count during a daily mission.
    bool isAbilityActive(AbilityType type) const;
    /// The sum of the magnitudes of all active abilities of this kind.
    float stackedMagnitudeForActiveAbility(AbilityType type) const;
    float stackedMagnitudeForActiveAbilityWithConditions(AbilityType type, const std::string& characterID,
                                                         const std::string& weaponId) const;
    /// Whether an ability of this run calls that sidekick.
    bool isWingcatActive(const std::string& wingcatId) const;
    void storeWingcatReference(const std::string& wingcatId, const Ref<SceneObject>& wingCat);

    // --- Choices by chance; none comes twice
    static Keys reRollFromList(int numberToReturn, Keys keysToPickFrom);
    static std::string reRollFromListInOneString(int numberToReturn, const Keys& keysToPickFrom);
    static Keys rollListOfKeysForPilots(int numberOfPilots, int numberOfTerrains, const Keys& keysToPickFrom);
    Keys rerollAlternateTerrains(int numberToReturn) const;
    Keys rerollAlternateShips(int numberToReturn) const;
    Keys rerollAlternateAbilities(int numberToReturn, const std::string& characterID) const;

private:
    /// Null for a gold pilot, who earns nothing.
    static CharacterMeta* currentPilot();
    static bool canEarn(const CharacterMeta* pilot, const char* award);

    void setupLevelConfig();
    void addXPBossKilled();
    void addXPHighScore();
    void addXPRareEnemyKilled(const Value& enemy);
    void floatAmount(const CharacterMeta& pilot, int amount) const;
    void showBanner(const std::string& panel, float until);

    void addAbilityToActiveList(const std::string& key);
    void clearAbilities();
    void activateAbilities();
    void deactivateAbilities();
    void activateWingcats();

    float previousBossKillMultiplier = 1;
    std::string pilotOfBanner_;  // empty for the current one
    bool isTargeting_ = false;
};

}  // namespace game
