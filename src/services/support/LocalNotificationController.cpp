/*
 * Asks the player about reminders after a free gift or a daily reward, and stores the answer.
 * Notifications from elsewhere in the game lead to promptIfUnanswered, and the panel's buttons
 * come back as the userPrompt messages.
 */
#include "services/support/LocalNotificationController.h"

#include "config/EnvironmentController.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(LocalNotificationController) {
    MESSAGE(bootstrap);
    MESSAGE(userPromptYes);
    MESSAGE(userPromptNo);
    MESSAGE(userPromptLater);
}

namespace {

constexpr const char* kPromptAnsweredKey = "VORLAN_LOCAL_NOTIFICATIONS_DISPLAYED";
constexpr const char* kPromptAgreedKey = "VORLAN_LOCAL_NOTIFICATIONS_AGREED";

}  // namespace

void LocalNotificationController::bootstrap() {
    // On other platforms nothing is observed, so these rewards never open the prompt there.
    if (platformFacts().platform != Platform::ios) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "FreeGiftDidEnd", &LocalNotificationController::freeGiftDidComplete);
    server.addObserver(*this, "DailyRewardWasCollected", &LocalNotificationController::dailyRewardDidComplete);
}

void LocalNotificationController::freeGiftDidComplete() {
    // Strictly more than the setting: with 3, a total of 3 gifts does not prompt but 4 does. Daily
    // rewards skip this test.
    if (EconomyController::playerTotalFreeGifts() > EnvironmentController::intForKey("local notify after gift count"))
        promptIfUnanswered();
}

void LocalNotificationController::promptIfUnanswered() {
    // "Later" only hides the panel and stores nothing, so the next reward asks again.
    if (!EconomyController::playerFlagForKey(kPromptAnsweredKey))
        GameController::instance()->menuController->showLocalNotificationsPanel(2);
}

void LocalNotificationController::savePrefs(bool userAgreedToNotifications) {
    // Set for a no as well as a yes, since it is what stops the question; the answer itself is
    // under the second key.
    EconomyController::setPlayerStringForKey(kPromptAnsweredKey, trueOrFalse(true));
    EconomyController::setPlayerStringForKey(kPromptAgreedKey, trueOrFalse(userAgreedToNotifications));
    hidePrompt();
    EconomyController::save();  // may have bad news of its own, on the same dark panel
}

void LocalNotificationController::hidePrompt() {
    GameController::instance()->menuController->hideLocalNotificationsPanel();
}

}  // namespace game
