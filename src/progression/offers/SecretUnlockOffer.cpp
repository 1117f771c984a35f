#include "progression/offers/SecretUnlockOffer.h"

#include "foundation/debug/ZDebug.h"
#include "progression/offers/OfferController.h"
#include "progression/prizes/PrizeController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(SecretUnlockOffer) { BASE(OfferPanel); }

std::string SecretUnlockOffer::waitingPilot() {
    const std::string id = EconomyController::playerStringForKey("SecretUnlockCharacterID");
    return id.empty() || EconomyController::itemIsUnlocked(id) ? "" : id;
}

OfferPanelShowState SecretUnlockOffer::decide() {
    ZDebug::Log("SECRET UNLOCK RESET!!");
    if (waitingPilot().empty()) return doNotShow;
    ZDebug::Log("SECRET UNLOCK READY!! " + waitingPilot());
    return mustShow;
}

void SecretUnlockOffer::offerButtonWasPressed() {
    if (std::exchange(currentState, doNotShow) == doNotShow) return;
    // The offers come back after the show: he is not to be fetched twice.
    std::erase(OfferController::instance()->offersToShow, Ref<OfferPanel>(this));
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->showSecretUnlock(waitingPilot());
}

}  // namespace game
