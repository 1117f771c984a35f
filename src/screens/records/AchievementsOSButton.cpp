/*
 * Offers the platform's own screen of achievements through a button whose pictures follow the
 * marketplace and the sign-in state. Moving in asks for a sign-in if there is none, then hides the
 * button or refreshes it. The answer to a sign-in arrives later in checkAuthenticated, which opens
 * the screen on success and refreshes the pictures either way.
 */
#include "screens/records/AchievementsOSButton.h"

#include "config/EnvironmentController.h"
#include "engine/services/GamesService.h"
#include "foundation/NotificationServer.h"
#include "progression/achievements/AchievementController.h"

namespace game {

COMPONENT(AchievementsOSButton) {
    FIELD(showAchievementOSButton);
    FIELD(iconImage);
    FIELD(buttonImage);
    FIELD(activeButton);
    FIELD(inactiveButton);
    FIELD(iOSIcon);
    FIELD(iOSIconSignedIn);
    FIELD(androidIcon);
    FIELD(androidIconSignedIn);
    FIELD(amazonIcon);
    FIELD(amazonIconSignedIn);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(tryToShowOsAchievementScreen);
}

void AchievementsOSButton::panelWillMoveIn() {
    const bool isOffered =
        gamesService().isThere() && EnvironmentController::marketplace() != EnvironmentMarketplace::amazon;
    if (gamesService().isThere() && !gamesService().isSignedIn()) signIn();
    showAchievementOSButton->object().setActive(isOffered);
    if (!isOffered) return;
    refreshButtons(gamesService().isSignedIn());
    // The sign-in state may have changed during a pause, so the pictures are chosen anew after it.
    // The lambda holds a bare this, which is why panelWillMoveOut has to take the observer away.
    NotificationServer::instance().addObserver(&object(), "UnpauseGameNotification",
                                               [this] { refreshButtons(gamesService().isSignedIn()); });
}

void AchievementsOSButton::panelWillMoveOut() {
    NotificationServer::instance().removeObserver(&object(), "UnpauseGameNotification");
}

void AchievementsOSButton::tryToShowOsAchievementScreen() {
    // When signed out, one press is enough: the screen opens by itself once the sign-in succeeds.
    gamesService().isSignedIn() ? AchievementController::showAchievementsUI() : signIn();
}

void AchievementsOSButton::signIn() {
    // The answer may come when this component is gone, so the lambda keeps a Ref and tests it
    // first. An empty error text means success.
    gamesService().signIn([self = Ref(*this)](const std::string& error) {
        if (self) self->checkAuthenticated(error.empty());
    });
}

void AchievementsOSButton::checkAuthenticated(bool success) {
    if (success) AchievementController::showAchievementsUI();
    refreshButtons(success);
}

void AchievementsOSButton::refreshButtons(bool signedIn) {
    buttonImage->picture = signedIn ? activeButton : inactiveButton;
    const EnvironmentMarketplace store = EnvironmentController::marketplace();
    // On a marketplace other than these three the icon keeps the picture it had.
    if (store == EnvironmentMarketplace::ios) iconImage->picture = signedIn ? iOSIconSignedIn : iOSIcon;
    if (store == EnvironmentMarketplace::googlePlay) iconImage->picture = signedIn ? androidIconSignedIn : androidIcon;
    if (store == EnvironmentMarketplace::amazon) iconImage->picture = signedIn ? amazonIconSignedIn : amazonIcon;
}

}  // namespace game
