/*
 * Shows the news panel once for each major version. Two notifications lead to OnFitoutScreen,
 * which checks whether news is due, waits a second and checks again before showing it. The version
 * is stored at that moment, which makes isDue false on later occasions.
 */
#include "ui/menus/WhatsNewController.h"

#include "config/ConfigurationController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "screens/sidepanels/WhatsNewPanel.h"
#include "services/GameOnlineParameter.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(WhatsNewController) { MESSAGE(bootstrap); }

void WhatsNewController::bootstrap() {
    ZDebug::Log("WhatsNewController starting up...");
    for (const char* occasion : {"ShowFitoutDidCompleteNotification", "GameShouldLoadNotification"})
        NotificationServer::instance().addObserver(*this, occasion, &WhatsNewController::OnFitoutScreen);
}

bool WhatsNewController::isDue() {
    if (!GameOnlineParameter::GetBool("open_ui_whats_new", false) || !WhatsNewPanel::hasNews()) return false;
    const std::string last = EconomyController::playerStringForKey("lastWhatsNewVersion");
    // The versions are compared as numbers: a stored 1.2 is due when the present one is 1.3, an
    // equal one is not.
    return last.empty() ||
           MathfExtensions::parseFloat(last) < MathfExtensions::parseFloat(ConfigurationController::majorVersion());
}

void WhatsNewController::OnFitoutScreen() {
    if (GameController::instance()->shouldShowTutorial()) return;
    ZDebug::LogPurple("Current version: ", ConfigurationController::majorVersion());
    if (!isDue()) return;
    AnimationHelper::playAfterDelay(this, 1, [] {
        GameController& game = *GameController::instance();
        if (game.playerIsActive || !isDue()) return;  // a player who has taken off reads it next time
        // Stored before the panel is asked for. If both notifications started a delay, the second
        // finds nothing due and the panel is not shown twice.
        EconomyController::setPlayerStringForKey("lastWhatsNewVersion", ConfigurationController::majorVersion());
        game.showPanelWithName("WhatsNewPanel", 0.1f);
        EconomyController::save();
    });
}

}  // namespace game
