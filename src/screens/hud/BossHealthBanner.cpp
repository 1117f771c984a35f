/*
 * Follows the boss's health through notifications, which it observes from its panel's move-in to
 * its move-out. Each report sets the bar, and a rise also runs the colour through the gradient and
 * back to normal. The boss's death sends a request upwards to move the panel out.
 */
#include "screens/hud/BossHealthBanner.h"

#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(BossHealthBanner) {
    FIELD(thermometer);
    FIELD(normalColor);
    FIELD(healFlashGradient);
    FIELD(healFlashTime);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void BossHealthBanner::panelWillMoveIn() {
    // Removing first keeps a second move-in, with no move-out between, from registering the
    // handlers twice.
    panelWillMoveOut();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BossHealthDidUpdateNotification", &BossHealthBanner::updateHealthBar);
    server.addObserver(*this, "BossDidDieNotification", &BossHealthBanner::hideBanner);
    thermometer->fillAmount = 1;
    thermometer->color = normalColor;
}

void BossHealthBanner::panelWillMoveOut() {
    NotificationServer& server = NotificationServer::instance();
    server.removeObserver(&object(), "BossHealthDidUpdateNotification");
    server.removeObserver(&object(), "BossDidDieNotification");
}

void BossHealthBanner::updateHealthBar(float fraction) {
    // The bar itself holds the last value, so this must come before it is overwritten below. A
    // step from 0.4 to 0.6 flashes; one from 0.6 to 0.5 does not, and lets a running flash finish.
    if (fraction > thermometer->fillAmount) {
        stopAll();
        AnimationHelper::lerpMe(
            this, healFlashTime, AnimationHelper::curveWithType(AnimationCurveType::linear),
            [this](float part) { thermometer->color = healFlashGradient.at(part); },
            [this] { thermometer->color = normalColor; });
    }
    thermometer->fillAmount = fraction;
}

}  // namespace game
