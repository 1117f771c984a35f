/*
 * Greets a player who opens the calendar for the first time with the explanation and a gift of
 * tickets. Each of the two has its own player flag, so the gift can be withheld although the
 * explanation opens.
 */
#include "screens/daily/DailyMissionsFirstTimeCheck.h"

#include "config/EnvironmentController.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "screens/daily/DailyMissionsPanel.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(DailyMissionsFirstTimeCheck) {
    FIELD(giftText);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(explanationWasRead);
}

namespace {
/// True once for each player.
bool claimFirstTime(const char* key) {
    // The flag is set together with the check, before the caller acts, so a second call returns
    // false.
    if (EconomyController::playerFlagForKey(key)) return false;
    EconomyController::setPlayerStringForKey(key, "true");
    return true;
}
}  // namespace

void DailyMissionsFirstTimeCheck::panelWillMoveIn() {
    if (!claimFirstTime("hasViewedDailyMissions")) return;
    DailyMissionsPanel::instance()->ShowInfo();
    const bool gave = giveTickets();
    if (giftText) {
        ZDebug::Log("gift text: ", giftText->name);
        // Set either way: the text must not promise a gift that was received earlier.
        giftText->setActive(gave);
    }
    // Saves once, after both flags and the tickets have been changed.
    EconomyController::save();
}

void DailyMissionsFirstTimeCheck::explanationWasRead() {
    if (giftText) giftText->setActive(false);
}

bool DailyMissionsFirstTimeCheck::giveTickets() {
    if (!claimFirstTime("hasReceivedFirstTimeTicketsGift")) return false;
    const int tickets = EnvironmentController::intForKey("goldenTicketsToGiveFirstPlay");
    EconomyController::incrementGoldenTickets(tickets, "firstPlayGift", true);
    post("IncrementGoldenTicketAchievemnt", tickets);
    EconomyController::setPlayerStringForKey("goldenTicketsConverted", "true");
    return true;
}

}  // namespace game
