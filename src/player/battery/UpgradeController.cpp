/*
 * Turns item keys into effects on the ship: a key is looked up in a configured list, and the calls
 * of its entry are run. At the start of a run the shield is set up first, then come the modifiers
 * of a daily mission, if there is one, and last the chosen item, unless such a mission is under
 * way. Modifiers that give items go through the same lookup. When the game is over, a separate
 * list of calls is run.
 */
#include "player/battery/UpgradeController.h"

#include <algorithm>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "gameflow/Newcomers.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "player/battery/GunBattery.h"
#include "player/pickups/PowerupController.h"
#include "store/EconomyController.h"

namespace game {

RECORD(ItemPowerupAction) {
    FIELD(itemKey);
    FIELD(powerupCount);
    FIELD(powerupEvent);
    // Goes by the name "text" in the record, not by that of the member.
    FIELD_NAMING(statusBannerKey, "text");
}

COMPONENT(UpgradeController) {
    FIELD(stateKey);
    FIELD(defaultItem);
    FIELD(itemActions);
    FIELD(gameOverEvent);
    MESSAGE(powerUpWithID);
    MESSAGE(powerupPlayerWeapon);
    MESSAGE(activateGunWithName);
    MESSAGE(activateSpecialGunWithName);
    MESSAGE(enableConfigWithName);
    MESSAGE(disableConfigWithName);
    MESSAGE(activatePlayModeWithName);
}

namespace {
bool autoplayerFlies() { return EnvironmentController::boolForKey("startAutoPlayerAutomatically"); }
}  // namespace

void UpgradeController::start() {
    // The observer is registered for the object, not for this component, so the callback first
    // checks that the component still exists.
    NotificationServer::instance().addObserver(&object(), "GameOverNotification", [self = Ref(this)] {
        if (self) self->gameOverEvent();
    });
}

const ItemPowerupAction* UpgradeController::actionWithKey(const std::string& itemKey) const {
    // The first match wins, so a second entry with the same key is never reached. The pointer
    // leads into `itemActions` and holds only while that list is unchanged.
    const auto action = std::ranges::find_if(
        itemActions, [&](const ItemPowerupAction& each) { return SystemHelper::stringsMatch(each.itemKey, itemKey); });
    return action == itemActions.end() ? nullptr : &*action;
}

void UpgradeController::powerUpWithID(const std::string& itemKey) {
    const ItemPowerupAction* action = actionWithKey(itemKey);
    if (!action) return;
    // With a count of 3 the calls run three times, but the banner below is posted once. A count of
    // 0 skips the calls and still shows the banner.
    for (int i = 0; i < action->powerupCount; ++i) action->powerupEvent();
    if (!action->statusBannerKey.empty() && !*suppressUpgradeStatus)
        post("ShowLocalizedStatusBannerNotification", action->statusBannerKey);
}

void UpgradeController::powerupPlayerWeapon() {
    const int collected = PowerupController::powerupsCollected();
    ZDebug::Log("[UPGRADES] Powerup collected. Total: ", collected);
    powerUpWithID(Newcomers::drawFromPresent("powerup weapons loot table"));
}

void UpgradeController::resetUpgrade() {
    ZDebug::Log("[UPGRADES] Resetting to base");
    stopAll();
    // Must come before the chosen item: it can set the guns back to normal and the shield limit to
    // 0, which could undo what the item gave.
    ApplyGameStartModifiers();
    if (!DailyMissionController::instance()->isUnderWay()) powerUpWithID(chosenItem());
}

std::string UpgradeController::chosenItem() const {
    const std::string item = EconomyController::playerStringForKey(stateKey);
    // An item that is empty or no longer unlocked is replaced in the store as well, so that the
    // store agrees with what the ship gets.
    if (!item.empty() && EconomyController::itemIsUnlocked(item)) return item;
    EconomyController::setPlayerStringForKey(stateKey, defaultItem);  // its rent has run out
    return defaultItem;
}

void UpgradeController::ApplyGameStartModifiers() {
    ZDebug::Log("[UPGRADES] ApplyGameStartModifiers");
    PlayerController& ship = *GameController::instance()->player;
    // Clearing the limit before the modifiers lets the shield modifier raise it to 1 again; in the
    // other order that 1 would be lost. With the autoplayer both steps are skipped, and the limit
    // stays as it was.
    if (!autoplayerFlies() && !ConfigurationController::KioMode()) ship.playerHealth->maxShield = 0;
    if (const auto mission = DailyMissionController::instance()->currentDailyMission) {
        ZDebug::Log("[UPGRADES] Daily mission is not null");
        // Guns go back to normal before the modifiers upgrade them, not after, or the upgrades
        // would be wiped out.
        ship.guns->setGunLevelNormal();
        lastModifierUpgradeFrame = Time::frame;
        for (const Ref<GameModifier>& modifier : mission->modifiers) applyModifier(modifier->name);
    }
    ship.playerHealth->restart();  // else the first flight after a launch would keep the shield it was made with
}

// A name that matches no branch changes nothing. Modifiers that give items depend on an entry in
// `itemActions`, and show its banner too.
void UpgradeController::applyModifier(const std::string& name) {
    if (name == GameModifier::SHIELD_START_WITH) {
        ZDebug::Log("[UPGRADES] Modifier: setting shield to 1");
        if (!autoplayerFlies()) GameController::instance()->player->playerHealth->maxShield = 1;
    } else if (name == GameModifier::BOOST_START_WITH_ANY) {
        ZDebug::Log("[UPGRADES] Modifier: starting with any weapon boost");
        const std::string item = LootDropTableController::instance().dropLoot("boostsStartWithAny", "PowerupChoice");
        ZDebug::Log("Powerup from modifier boost table: ", item);
        powerUpWithID(item);
    } else if (name == GameModifier::BOOST_START_WITH_SIDEKICK_ANY) {
        ZDebug::Log("[UPGRADES] Modifier: starting with any wingcat");
        post("WingmanShouldUpgradeNotification");
    } else if (name == GameModifier::BOOST_START_WITH_CHAINSAW) {
        ZDebug::Log("[UPGRADES] Modifier: starting with chainsaw");
        // Each call runs the whole action, so with a `powerupCount` of 1 the item's calls run
        // twice.
        powerUpWithID("item_chainsaw_bayonet");
        powerUpWithID("item_chainsaw_bayonet");
    } else if (name == GameModifier::GUN_SUPER_ZOOMLY) {
        ZDebug::Log("[UPGRADES] Modifier: wide guns & double guns");
        powerUpWithID("item_double_guns");
        powerUpWithID("item_wide_gun");
    }
}

void UpgradeController::enableConfigWithName(const std::string& key) {
    EnvironmentController::addEnvironmentValueForKey("YES", key);
}

void UpgradeController::disableConfigWithName(const std::string& key) {
    // Writes an explicit NO under the key instead of removing it.
    EnvironmentController::addEnvironmentValueForKey("NO", key);
}

void UpgradeController::activateGunWithName(const std::string& name) {
    GameController::instance()->player->guns->activateGunWithName(name);
}

void UpgradeController::activateSpecialGunWithName(const std::string& name) {
    GameController::instance()->player->guns->activateSpecialGunWithName(name);
}

}  // namespace game
