/*
 * Connects the buttons and labels around a carousel with the store behind it. The first need of
 * the store makes `vendor` call `attachVendor`, where a derived class finds its store and passes
 * it to `attach`. From then on presses go to the store through `forward`, and selection changes
 * come back through `showSelection`. Pressing play may first bring an advert.
 */
#include "screens/carousel/VendingButtonController.h"

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "progression/pilots/VendingItemController.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "services/GameOnlineParameter.h"
#include "services/adverts/AdNetworkController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(VendingButtonController) {
    using Store = VendingItemController;
    FIELD(progressionLabel);
    FIELD(priceLabel);
    FIELD(creditsLabel);
    FIELD(nameLabel);
    FIELD(itemNameSlug);
    FIELD(infoLabel);
    FIELD(playButton);
    FIELD(buyButton);
    FIELD(lockButton);
    FIELD(infoButton);
    FIELD(creditsButton);
    FIELD(rentButton);
    FIELD(carouselNavSelectable);
    FIELD(terrainNavSelectable);
    HEARS_WHILE_HIDDEN();  // the hangar's buttons open the carousel through it
    MESSAGE(panelWillMoveIn);
    MESSAGE(showButtonWasPressed);
    MESSAGE(playButtonWasPressed);
    // These messages need no method here: each calls the named method of the store, or does
    // nothing while there is no store.
    ANSWER(linkButtonWasPressed, self.forward(&Store::linkButtonWasPressed));
    ANSWER(infoButtonWasPressed, self.forward(&Store::infoButtonWasPressed));
    ANSWER(infoActionButtonWasPressed, self.forward(&Store::infoActionButtonWasPressed));
    ANSWER(infoActionBackButtonWasPressed, self.forward(&Store::infoActionBackButtonWasPressed));
    ANSWER(rentButtonWasPressed, self.forward(&Store::rentButtonWasPressed));
    ANSWER(buyButtonWasPressed, self.forward(&Store::buyButtonWasPressed));
    ANSWER(buyTicketsButtonWasPressed, self.forward(&Store::buyTicketsButtonWasPressed));
    ANSWER(upgradeButtonWasPressed, self.forward(&Store::upgradeButtonWasPressed));
    ANSWER(backButtonWasPressed, self.forward(&Store::backButtonWasPressed));
    ANSWER(backButtonFromQuestRewardWasPressed, self.forward(&Store::backButtonWasPressedFromQuestReward));
    ANSWER(showPrizesFromItemSelector, self.forward(&Store::showPrizesFromItemSelector));
    ANSWER(showGoldPrizesFromItemSelector, self.forward(&Store::showGoldPrizesFromItemSelector));
}

// May return null. As long as no store is attached, each call tries again, so a carousel that
// turns up later is still found.
Ref<VendingItemController> VendingButtonController::vendor() {
    if (!theVendor) attachVendor();
    return theVendor;
}

void VendingButtonController::attach(VendingItemController& store) {
    // The link goes both ways: the bar keeps the store, and the store gets the bar's object and
    // widgets to write on. `vendor` comes here only while there is no store, which keeps the
    // observer below from being added again.
    theVendor = store;
    store.buttonController = object();
    store.progressionLabel = progressionLabel;
    store.priceLabel = priceLabel;
    store.itemNameLabel = nameLabel;
    store.itemInfoLabel = infoLabel;
    store.playButton = playButton;
    store.buyButton = buyButton;
    store.lockButton = lockButton;
    store.infoButton = infoButton;
    NotificationServer::instance().addObserver(*this, "CharacterSelectionDidChangeNotification",
                                               &VendingButtonController::selectionChanged);
}

void VendingButtonController::selectionChanged() {
    // Reads the selection from the store, not from the notification, and does nothing until both
    // exist.
    if (theVendor && theVendor->currentSelection) showSelection(*theVendor->currentSelection);
}

void VendingButtonController::panelWillMoveIn() {
    // Has to be read before `vendor` is called, because that call may attach the store.
    const bool isNew = !theVendor;
    // The static focus queries ask the bar that moved in last.
    lastActive = Ref(this);
    // A carousel that a prize has opened may have made its choice before it had labels to write it on.
    if (vendor() && isNew && theVendor->currentSelection) theVendor->changeSelection(*theVendor->currentSelection);
}

// Takes a pointer to a member of the base store. For a virtual method the call still reaches the
// override, so a character carousel runs its own version.
void VendingButtonController::forward(void (VendingItemController::*operation)()) {
    if (const Ref<VendingItemController> store = vendor()) (*store.*operation)();
}

void VendingButtonController::showButtonWasPressed() {
    // The terrain is halted before the store opens its carousel.
    if (const Ref<TerrainMachine> terrain = GameController::instance()->terrain) terrain->haltTerrain();
    forward(&VendingItemController::showButtonWasPressed);
}

void VendingButtonController::playButtonWasPressed() {
    // An active bubble is the sign of a new pilot. This looks at `theVendor` directly, so it
    // attaches nothing, and no store or no bubble means no new pilot.
    const bool isNewPilot = theVendor && theVendor->uniquePrizeBubble && theVendor->uniquePrizeBubble->activeSelf();
    AdNetworkController& adverts = AdNetworkController::instance();
    // An advert needs all three: a new pilot, the online parameter, which counts as off when it
    // has no value, and an advert ready for this placement. If one is lacking, the press goes
    // straight to the store.
    if (!isNewPilot || !GameOnlineParameter::GetBool("interstitial_after_new_character", false) ||
        !adverts.canShowInterstitial(true, GameAdPlacement::AFTER_NEW_BUBBLE))
        return forward(&VendingItemController::playButtonWasPressed);
    adverts.showInterstitialAfterNewBubble([self = Ref(*this)](GameAdEvent last) {
        if (last != GameAdEvent::AdOpenFail) self->forward(&VendingItemController::playButtonWasPressed);
    });
}

}  // namespace game
