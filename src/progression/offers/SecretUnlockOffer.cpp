/*
 * Keeps the earned pilots in two player strings, one for the pilot in front and one for the rest,
 * separated by commas. waitingPilot() is more than a read: it drops unlocked pilots from the front
 * and saves the shortened queue. decide() insists with mustShow as long as it finds somebody.
 */
#include "progression/offers/SecretUnlockOffer.h"

#include "foundation/debug/ZDebug.h"
#include "progression/offers/OfferController.h"
#include "progression/prizes/PrizeController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(SecretUnlockOffer) { BASE(OfferPanel); }

namespace {

constexpr const char *kPilotKey = "SecretUnlockCharacterID", *kOthersKey = "SecretUnlockOtherCharacterIDs";

}  // namespace

void SecretUnlockOffer::pilotWasEarned(const std::string& pilotId) {
    const std::string before = waitingPilot();
    if (before == pilotId) return;
    // With A in front and "B," behind, earning C stores "A,B," and puts C in front.
    if (!before.empty())
        EconomyController::setPlayerStringForKey(kOthersKey,
                                                 before + ',' + EconomyController::playerStringForKey(kOthersKey));
    EconomyController::setPlayerStringForKey(kPilotKey, pilotId);
}

std::string SecretUnlockOffer::waitingPilot() {
    std::string others = EconomyController::playerStringForKey(kOthersKey);
    // If A is unlocked and "B,C," waits, B moves to the front and "C," remains. The loop ends at
    // the first locked pilot or when the rest is empty.
    for (std::string id = EconomyController::playerStringForKey(kPilotKey);;) {
        if (!id.empty() && !EconomyController::itemIsUnlocked(id)) return id;
        if (others.empty()) return {};
        id = others.substr(0, others.find(','));
        others.erase(0, id.size() + 1);
        EconomyController::setPlayerStringForKey(kPilotKey, id);
        EconomyController::setPlayerStringForKey(kOthersKey, others);
    }
}

OfferPanelShowState SecretUnlockOffer::decide() {
    ZDebug::Log("SECRET UNLOCK RESET!!");
    if (waitingPilot().empty()) return doNotShow;
    ZDebug::Log("SECRET UNLOCK READY!! ", waitingPilot());
    return mustShow;
}

void SecretUnlockOffer::offerButtonWasPressed() {
    // The exchange makes a second press do nothing.
    if (std::exchange(currentState, doNotShow) == doNotShow) return;
    // The offers come back after the show: he is not to be fetched twice.
    std::erase(OfferController::instance()->offersToShow, Ref<OfferPanel>(this));
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->showSecretUnlock(waitingPilot());
}

}  // namespace game
