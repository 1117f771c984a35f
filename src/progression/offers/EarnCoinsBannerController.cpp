#include "progression/offers/EarnCoinsBannerController.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "services/adverts/AdNetworkController.h"

namespace game {

COMPONENT(EarnCoinsBannerController) {
    FIELD(startPanel);
    FIELD(endPanel);
    FIELD(coinAmountText);
    FIELD(label);
    MESSAGE(panelWillMoveIn);
}

void EarnCoinsBannerController::start() {
    NotificationServer::instance().addObserver(*this, "ShowEarnedCoinsNotification",
                                               &EarnCoinsBannerController::showEarned);
}

void EarnCoinsBannerController::showEarned(const Value& text) { bannerContent = text.empty() ? "" : text.toText(); }

void EarnCoinsBannerController::panelWillMoveIn() {
    const int deaths = GameController::instance()->gameDeathSessionCount;
    if (std::exchange(deathCountCache, deaths) != deaths) bannerContent.clear();
    const bool offers = bannerContent.empty();
    const AdNetworkController& adverts = AdNetworkController::instance();
    if (offers && !adverts.isVideoAvailable()) return object().send("cancelMoveIn");
    coinAmountText->text = "+" + std::to_string(adverts.videoRewardAmount());
    label->text = bannerContent;
    startPanel->setActive(offers);
    endPanel->setActive(!offers);
}

}  // namespace game
