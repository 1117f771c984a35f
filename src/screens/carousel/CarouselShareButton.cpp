/*
 * Shows a share button for the selected pilot and turns a press into a play press followed by a
 * photo. Selection changes keep theItem and the button up to date. A press fills the share
 * camera's labels and starts to wait for the fit-out notification, and only then presses play;
 * takePhoto runs when that notification comes.
 */
#include "screens/carousel/CarouselShareButton.h"

#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "progression/prizes/CharacterDetailController.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "store/KnownItems.h"
#include "ui/language/LocalizationController.h"
#include "world/cameras/CarouselShareCameraController.h"

namespace game {

COMPONENT(CarouselShareButton) {
    FIELD(shareButtonObject);
    FIELD(alwaysActivate);
    MESSAGE(panelWillMoveIn);
    MESSAGE(shareButtonWasPressed);
    MESSAGE(shareButtonWasPressedFromDetailPage);
    MESSAGE(shareButtonWasPressedFromUnlockPage);
}

void CarouselShareButton::start() {
    NotificationServer::instance().addObserver(*this, "CharacterSelectionDidChangeNotification",
                                               &CarouselShareButton::selectionChanged);
}

void CarouselShareButton::panelWillMoveIn() {
    // Arms the buttons again: after one press oneShot blocks both ways of sharing until the panel
    // next moves in.
    oneShot = false;
    // The panel may come in without a change of selection, so the current one is fetched here.
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    selectionChanged(carousel ? Value(carousel->currentSelection) : Value());
}

void CarouselShareButton::selectionChanged(const Value& slot) {
    theItem = slot.as<CarouselItemSlot>();
    // A slot without headMeta and the random pilot have no particular pilot to share, so the
    // button stays hidden for them.
    const bool isSomebody = theItem && theItem->headMeta && theItem->baseItemKey != kRandomPilot;
    showWidget(shareButtonObject, alwaysActivate && isSomebody && theItem->isUnlocked());
}

void CarouselShareButton::shareButtonWasPressed() {
    if (std::exchange(oneShot, true)) return;
    shareStart();
    findComponent<CharacterSelectionController>()->playButtonWasPressed();
}

void CarouselShareButton::shareButtonWasPressedFromDetailPage() {
    if (std::exchange(oneShot, true)) return;
    // This comes before the play press, so that the observer is in place when the fit-out
    // completes.
    shareStart();
    if (const auto page = findComponent<CharacterDetailController>()) page->playButtonWasPressed();
}

void CarouselShareButton::shareStart() {
    const Ref<CarouselShareCameraController> camera = findComponent<CarouselShareCameraController>();
    // Without a share camera no photo is prepared, but the caller still goes on to press play.
    if (!camera) return;
    const std::string id =
        theItem ? theItem->baseItemKey : findComponent<CharacterSelectionController>()->currentSelectedID();
    writeLabel(camera->shareLabel, LocalizationController::stringForKey(id));
    writeLabel(camera->shareProgressLabel, VendingItemController::characterCollectionProgression());
    NotificationServer::instance().addObserver(*this, "ShowFitoutDidCompleteNotification",
                                               &CarouselShareButton::takePhoto);
}

void CarouselShareButton::takePhoto() {
    NotificationServer::instance().removeObserver(&object(), "ShowFitoutDidCompleteNotification");
    findComponent<CarouselShareCameraController>()->snapPhoto();
}

}  // namespace game
