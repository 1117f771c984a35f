/*
 * Turns the id of a mystery reward into a pilot and has the coin machine present him. Ids pass
 * through unlockMystery() to unlockTargetCharacter(), which falls back to a new pilot when none is
 * named or the player already has him. Boosts are drawn from a loot table and announced by
 * notification instead. Without a coin machine the pilot calls do nothing.
 */
#include "progression/rewards/DailyRewardMysteryController.h"

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "progression/offers/SecretUnlockOffer.h"
#include "progression/prizes/PrizeController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(DailyRewardMysteryController) { FIELD_NAMING(boostDropTable, "loot table"); }

void DailyRewardMysteryController::unlockMystery(const std::string& mysteryID) {
    const std::string id = lowered(mysteryID);
    if (id == "xmas_2015_secret_unlock")
        unlockXmas2015Character();
    else
        unlockTargetCharacter(pilotIn(id));
}

// "pamba.unlock.bob" gives "bob". The search minds upper and lower case, so unlockMystery() lowers
// the id first.
std::string DailyRewardMysteryController::pilotIn(const std::string& mysteryID) {
    constexpr const char* kPrefix = "pamba.unlock.";
    return mysteryID.find(kPrefix) == std::string::npos ? "" : replaced(mysteryID, kPrefix, "");
}

void DailyRewardMysteryController::unlockXmas2015Character() {
    unlockTargetCharacter(EnvironmentController::stringForKey("xmas_secret_unlock_character_id"));
}

void DailyRewardMysteryController::unlockTargetCharacter(const std::string& target) {
    if (target.empty() || EconomyController::itemIsUnlocked(target)) return unlockNewCharacter();
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->showSecretUnlock(target);
}

void DailyRewardMysteryController::unlockNewCharacter() {
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->showNewUnlock();
}

void DailyRewardMysteryController::unlockBoost() {
    const std::string boost = LootDropTableController::instance().dropLoot(boostDropTable);
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->startExplosionParticles();
    // Posted with or without a machine, which only adds the particles.
    post("BoostShouldUnlockNotification", boost);
}

void DailyRewardMysteryController::checkForYuley() {
    const std::string pilot = EnvironmentController::stringForKey("xmas_secret_unlock_character_id");
    // The pilot must be configured, not yet owned, and no other may be waiting, so that an earlier
    // one is not replaced. More than 12 means from the 13th daily reward on.
    if (!pilot.empty() && !EconomyController::itemIsUnlocked(pilot) && SecretUnlockOffer::waitingPilot().empty() &&
        EconomyController::playerTotalDailyRewards() > 12)
        SecretUnlockOffer::pilotWasEarned(pilot);
}

}  // namespace game
