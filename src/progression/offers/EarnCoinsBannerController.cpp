/*
 * Switches a banner between offering a video and naming the coins earned. A press marks the offer
 * as taken and clears the text, the notification fills the text in, and panelWillMoveIn() picks
 * the face from these two.
 */
#include "progression/offers/EarnCoinsBannerController.h"

#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "services/adverts/AdNetworkController.h"

namespace game {

COMPONENT(EarnCoinsBannerController) {
    FIELD(startPanel);
    FIELD(endPanel);
    FIELD(coinAmountText);
    FIELD(label);
    MESSAGE(panelWillMoveIn);
    MESSAGE(earnCoinsButtonWasPressed);
}

void EarnCoinsBannerController::start() {
    NotificationServer::instance().addObserver(*this, "ShowEarnedCoinsNotification",
                                               &EarnCoinsBannerController::showEarned);
}

void EarnCoinsBannerController::showEarned(const Value& text) {
    bannerContent = text.empty() ? "" : text.toText();
    if (!text.empty()) ZDebug::Log("earned banner: ", bannerContent);
}

void EarnCoinsBannerController::earnCoinsButtonWasPressed() {
    alreadyShown = true;
    bannerContent.clear();  // a video that fails must not be thanked for with older coins
}

void EarnCoinsBannerController::panelWillMoveIn() {
    const int deaths = GameController::instance()->gameDeathSessionCount;
    // A changed death count opens the offer again. The cache starts at -1, so the first call
    // counts as a change for any count from 0 up.
    if (std::exchange(deathCountCache, deaths) != deaths) alreadyShown = false;
    // The thanks need both a press and a text that arrived after it.
    const bool offers = !alreadyShown || bannerContent.empty();
    const AdNetworkController& adverts = AdNetworkController::instance();
    // Only the offer depends on a video; the thanks come in without one.
    if (offers && !adverts.isVideoAvailable()) return object().send("cancelMoveIn");
    coinAmountText->text = "+" + std::to_string(adverts.videoRewardAmount());
    label->text = bannerContent;
    startPanel->setActive(offers);
    endPanel->setActive(!offers);
}

}  // namespace game
