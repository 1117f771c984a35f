#include "player/battery/UpgradeController.h"

#include <algorithm>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "player/battery/GunBattery.h"
#include "player/pickups/PowerupController.h"

namespace game {

RECORD(ItemPowerupAction) {
    FIELD(itemKey);
    FIELD(powerupCount);
    FIELD(powerupEvent);
    FIELD(statusBannerKey);
}

COMPONENT(UpgradeController) {
    FIELD(itemActions);
    MESSAGE(powerUpWithID);
    MESSAGE(powerupPlayerWeapon);
    MESSAGE(activateGunWithName);
    MESSAGE(activateSpecialGunWithName);
}

void UpgradeController::powerUpWithID(const std::string& itemKey) {
    const auto action = std::ranges::find_if(
        itemActions, [&](const ItemPowerupAction& each) { return SystemHelper::stringsMatch(each.itemKey, itemKey); });
    if (action == itemActions.end()) return;
    for (int i = 0; i < action->powerupCount; ++i) action->powerupEvent();
    if (!action->statusBannerKey.empty() && !*suppressUpgradeStatus)
        post("ShowLocalizedStatusBannerNotification", action->statusBannerKey);
}

void UpgradeController::powerupPlayerWeapon() {
    const int collected = PowerupController::powerupsCollected();
    ZDebug::Log("[UPGRADES] Powerup collected. Total: " + std::to_string(collected));
    powerUpWithID(LootDropTableController::instance().dropChunkedLoot(
        EnvironmentController::stringForKey("powerup weapons loot table"), collected));
}

void UpgradeController::resetUpgrade() {
    ZDebug::Log("[UPGRADES] Resetting to base");
    stopAll();
    const Ref<Health> health = GameController::instance()->player->playerHealth;
    const bool playsItself =
        ConfigurationController::KioMode() || EnvironmentController::boolForKey("startAutoPlayerAutomatically");
    if (!playsItself) health->maxShield = 0;
    health->restart();
}

void UpgradeController::activateGunWithName(const std::string& name) {
    GameController::instance()->player->guns->activateGunWithName(name);
}

void UpgradeController::activateSpecialGunWithName(const std::string& name) {
    GameController::instance()->player->guns->activateSpecialGunWithName(name);
}

}  // namespace game
