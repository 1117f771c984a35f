#pragma once
#include "foundation/SingletonNode.h"
#include "progression/pilots/PilotAbility.h"

namespace game {

/// Knows which abilities the current pilot has in this run. It stands in: nobody earns experience or levels yet.
class VerticalProgressionController : public SingletonNode<VerticalProgressionController> {
public:
    std::vector<Ref<PilotAbility>> abilities;  // all there are
    bool TurnVerticalProgressionOn = false;
    std::vector<Ref<PilotAbility>> activeAbilities;
    float bannerDisplayTime = 3;  // seconds

    void start() override;

    Ref<PilotAbility> getAbilityByKey(const std::string& key) const;
    /// None counts during a daily mission.
    bool isAbilityActive(AbilityType type) const;
    /// The sum of all of that kind.
    float stackedMagnitudeForActiveAbility(AbilityType type) const;
    float stackedMagnitudeForActiveAbilityWithConditions(AbilityType type, const std::string& characterID,
                                                         const std::string& weaponId) const;
    /// Whether an ability of this run calls that sidekick.
    bool isWingcatActive(const std::string& wingcatId) const;
    void storeWingcatReference(const std::string& wingcatId, const Ref<SceneObject>& wingCat);

    void addXPDuplicatePrize(const std::string& /*characterID*/) {}
    std::vector<std::string> rerollAlternateTerrains(int /*numberToReturn*/) const { return {}; }
    std::vector<std::string> rerollAlternateShips(int /*numberToReturn*/) const { return {}; }
    std::vector<std::string> rerollAlternateAbilities(int /*numberToReturn*/, const std::string&) const { return {}; }

    /// Whether the current pilot has reached a new level in this run. It says so once.
    bool shouldLevelUp();
    /// The experience that leads from this level to the next; 0 at the top.
    int xpRequirement(int level) const;
    /// For a moment.
    void showLevelProgress();

    Ref<SceneObject> wingcatReference;  // the pilot's own sidekick, while it flies

private:
    void setupAbilities();
    void activateWingcats();
};

}  // namespace game
