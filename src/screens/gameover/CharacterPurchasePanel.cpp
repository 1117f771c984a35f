/*
 * Chooses a pilot to offer and shows the head on the panel. The choice is made the first time the
 * panel comes in and kept in `offeredID_` until the game-over notification allows a new one, while
 * the display is looked up and loaded every time. If the choice fails, the panel's move is
 * cancelled.
 */
#include "screens/gameover/CharacterPurchasePanel.h"

#include "engine/draw/RenderTexture.h"
#include "engine/interface/Label.h"
#include "engine/interface/RawImage.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/pilots/HeadDisplayRenderer.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/daily/DailyMissionDetailPanel.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(CharacterPurchasePanel) {
    FIELD(displayImage);
    FIELD(priceLabel);
    FIELD(titleLabel);
    FIELD(useTryCharacter);
    FIELD(giveBonusCoins);
    FIELD(needsInternet);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
    MESSAGE(resetPanel);
}

void CharacterPurchasePanel::start() {
    NotificationServer::instance().addObserver(*this, "GameOverNotification", &CharacterPurchasePanel::resetPanel);
}

void CharacterPurchasePanel::panelWillMoveIn() {
    // Asked at every move, even when a pilot has been chosen already, for the connection may have
    // gone since.
    if (needsInternet && !GameController::instance()->internetIsAvailable) {
        refuse("nope4");
        return;
    }
    // A refusal returns before the flag is cleared, so the next move tries to choose again.
    if (firstrun && !chooseHeadToOffer()) return;
    firstrun = false;
    // Each time: another panel may have used the display since.
    theHeadDisplay = findComponent<HeadDisplayRenderer>();
    if (!theHeadDisplay) return;
    theHeadDisplay->activateHead(true);
    theHeadDisplay->loadupHead(offeredID_, false, false, DailyMissionDetailPanel::placeOfLargeHead(offeredID_));
    // Comes after the head is loaded, because the title is looked up from the ID that the display
    // now shows. Subclasses can replace this step.
    loadCharacterImage(theHeadDisplay);
}

void CharacterPurchasePanel::panelDidMoveOut() {
    // If the display shows another head by now, somebody else is using it, and it must stay on.
    if (theHeadDisplay && theHeadDisplay->displayedHeadID == offeredID_) theHeadDisplay->activateHead(false);
}

void CharacterPurchasePanel::loadCharacterImage(const Ref<HeadDisplayRenderer>& display) {
    displayImage->texture = display->headSpinTexture;
    titleLabel->text = LocalizationController::stringForKey(display->displayedHeadID);
}

// What may be offered: a pilot from the prize machine who is not secret and whom the player does
// not own yet.
bool CharacterPurchasePanel::isOfferable(const CharacterMeta& pilot) {
    return pilot.availableInPrizeMachine && !pilot.isSecret() && !EconomyController::itemIsUnlocked(pilot.characterID);
}

bool CharacterPurchasePanel::chooseHeadToOffer() {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    if (!carousel) {
        ZDebug::LogRed("Cannot find a CharacterSelectionController");
        return refuse("nope1");
    }
    // Always returns true, as refuse always returns false, so each outcome below can be returned
    // directly as the result of the choice.
    const auto offer = [this](const std::string& id, const char* trace) {
        offeredID_ = id;
        ZDebug::Log(trace);
        return true;
    };
    if (useTryCharacter) {
        // On trial the other rules do not apply: the pilot stored as being tried is offered if the
        // carousel has a slot for them, and otherwise nobody is.
        const auto slot = carousel->slotForID(EconomyController::playerStringForKey("currentTryCharacterKey"));
        return slot ? offer(slot->itemIdKey, "yep1") : refuse("nobody is on trial");
    }
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    const std::string& current = GameController::instance()->currentCharacterKey;
    // The pilot just in use comes first, if the player lacks them. The carousel is not asked about
    // this one.
    if (const CharacterMeta* pilot = roster.getCharacterInfo(current); pilot && isOfferable(*pilot))
        return offer(current, "yep2");
    if (!EconomyController::itemIsUnlocked(current)) ZDebug::Log("nope3");
    // Stands after the check of the current pilot, so a daily mission only rules out the random
    // offer.
    if (DailyMissionController::instance()->currentDailyMission) return refuse("a daily mission has its own pilot");

    // Last resort: one at random from those who are offerable and known to the carousel. The list
    // must not be empty when an element is drawn.
    std::vector<std::string> lacking;
    for (const auto& pilot : roster.orderedCharacters)
        if (isOfferable(*pilot) && carousel->idIsValid(pilot->characterID)) lacking.push_back(pilot->characterID);
    return lacking.empty() ? refuse("nope2") : offer(SystemHelper::randomElement(lacking), "yep3");
}

// Needs a PanelMover above this object, which it tells not to come in. The reason goes to the log
// only.
bool CharacterPurchasePanel::refuse(const char* reason) {
    object().componentAbove<PanelMover>()->cancelMoveIn();
    ZDebug::Log(reason);
    return false;
}

}  // namespace game
