#pragma once
#include <string>
#include <vector>

#include "engine/core/Calls.h"
#include "foundation/SingletonNode.h"
#include "store/KnownItems.h"

namespace game {

/// What an upgrade does to the ship.
struct ItemPowerupAction {
    std::string itemKey = kNoBoost;
    int powerupCount = 1;  // how many times it is done
    CallList powerupEvent;
    std::string statusBannerKey;  // the text that is shown afterwards, if any
};

/// Gives the ship what it starts a run with, and its upgrades by name.
class UpgradeController : public SingletonNode<UpgradeController> {
public:
    std::string stateKey = kChosenBoostKey;  // where the player store keeps the chosen boost
    std::string defaultItem = kNoBoost;
    std::vector<ItemPowerupAction> itemActions;
    CallList gameOverEvent;  // takes back what items have switched on for one run

    void start() override;

    /// An item that is not known does nothing.
    void powerUpWithID(const std::string& itemKey);
    /// Something by chance, for a collected weapon.
    void powerupPlayerWeapon();
    /// At the start of a run: the boost that the player has chosen, or what the rules of a daily mission give.
    void resetUpgrade();

    // --- For the calls of `itemActions`
    void activateGunWithName(const std::string& name);
    void activateSpecialGunWithName(const std::string& name);
    void enableConfigWithName(const std::string& key);
    void disableConfigWithName(const std::string& key);
    void activatePlayModeWithName(const std::string& key) { enableConfigWithName(key); }

    static inline PerRun<bool> suppressUpgradeStatus;  // shows no texts
    std::int64_t lastModifierUpgradeFrame = -1;        // when the rules of a daily mission last changed the guns

private:
    const ItemPowerupAction* actionWithKey(const std::string& itemKey) const;
    void ApplyGameStartModifiers();
    void applyModifier(const std::string& name);
    std::string chosenItem() const;
};

}  // namespace game
