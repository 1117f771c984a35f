/*
 * The bar around the pilot carousel. `attachVendor` finds the carousel and gives it the widgets
 * that the base class does not pass on. After each change of selection `showSelection` decides
 * which of them fit the pilot: a banner with a hint for a locked one, the level button for an
 * owned one, and the switch to a gold variant where there is one. Two buttons act from here on the
 * current pilot or its group, to open its page or to turn to another variant.
 */
#include "screens/carousel/VendingButtonControllerCharacter.h"

#include "engine/core/World.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/debug/ZDebug.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/prizes/CharacterDetailController.h"
#include "screens/carousel/CarouselInputHandler.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CarouselSelector.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "store/KnownItems.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(VendingButtonControllerCharacter) {
    BASE(VendingButtonController);
    FIELD(linkButton);
    FIELD(linkButtonImage);
    FIELD(linkLabel);
    FIELD(shareButton);
    FIELD(lockedName);
    FIELD(prizeArrow);
    FIELD(levelButtonObject);
    FIELD(nameBannerObject);
    FIELD(selector);
    FIELD(levelParent);
    FIELD(levelNews);
    FIELD(coinButton);
    FIELD(ticketButton);
    FIELD(variantButton);
    FIELD(duplicatePrizeBubble);
    FIELD(uniquePrizeBubble);
    HEARS_WHILE_HIDDEN();
    MESSAGE(shareButtonWasPressed);
    MESSAGE(characterNameButtonWasPressed);
    MESSAGE(SwitchVariantButtonWasPressed);
}

void VendingButtonControllerCharacter::attachVendor() {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    // Without a carousel nothing is attached, and `vendor` tries again at its next call.
    if (!carousel) return;
    attach(*carousel);
    carousel->itemNameSlug = itemNameSlug;
    carousel->linkButton = linkButton;
    carousel->linkButtonImage = linkButtonImage;
    carousel->linkLabel = linkLabel;
    carousel->shareButton = shareButton;
    carousel->creditsLabel = creditsLabel;
    carousel->creditsButton = creditsButton;
    carousel->rentButton = rentButton;
    carousel->levelParent = levelParent;
    carousel->coinButton = coinButton;
    carousel->ticketButton = ticketButton;
    carousel->prizeArrow = prizeArrow;
    carousel->duplicatePrizeBubble = duplicatePrizeBubble;
    carousel->uniquePrizeBubble = uniquePrizeBubble;
}

void VendingButtonControllerCharacter::showSelection(CarouselItemSlot& slot) {
    const bool isOwned = slot.isUnlocked();
    // The first case that fits wins. A secret pilot gets no machine hint even if the machine holds
    // it: it shows its own `secretInfoKey`, or the general text when that is empty. A gold slot
    // gets the gold hint whatever its pilot is.
    const std::string hint = slot.isGoldVariant ? "CAROUSEL_HINT_GOLD"
                             : slot.headMeta->availableInPrizeMachine && !slot.headMeta->isSecret()
                                 ? "CAROUSEL_HINT_MACHINE"
                             : slot.secretInfoKey.empty() ? "NOT_AVAILABLE_IN_MACHINE"
                                                          : slot.secretInfoKey;
    // Must come before the last step of this method: it turns the level button on for an owned
    // pilot, and that step hides it again for gold pilots and the random one.
    SetLockedState(isOwned, LocalizationController::stringForKey(hint));
    // A slot without a group has no variant to switch to, so the button is hidden.
    showWidget(variantButton, slot.group() && slot.group()->HasVariant(PilotVariant::Gold));
    if (slot.shouldShowSecretButton()) showWidget(creditsButton, false);  // they would give the secret away
    showWidget(levelNews, slot.headMeta && PilotOutfit(*slot.headMeta).hasNews());
    // Gold pilots earn no experience, nor does the one that stands for all others.
    if (slot.isGoldVariant || slot.baseItemKey == kRandomPilot) showWidget(levelButtonObject, false);
}

// The banner and the level button take turns, so exactly one is switched on. If either is missing,
// nothing changes, not even the label. For an unlocked pilot the old text stays in the hidden
// banner.
void VendingButtonControllerCharacter::SetLockedState(bool unlocked, const std::string& lockedLabel) {
    if (!nameBannerObject || !levelButtonObject) return;
    nameBannerObject->setActive(!unlocked);
    levelButtonObject->setActive(unlocked);
    if (!unlocked) writeLabel(lockedName, lockedLabel);
}

void VendingButtonControllerCharacter::shareButtonWasPressed() { ZDebug::LogPink("WHOOOOO SHARE!!!"); }

void VendingButtonControllerCharacter::characterNameButtonWasPressed() {
    const Ref<VendingItemController> carousel = vendor();
    const Ref<CharacterDetailController> page = findComponent<CharacterDetailController>();
    // The page shows a pilot in full colour, and lets the player fly with it.
    if (!carousel || !page || !carousel->currentSelection || !carousel->currentSelection->isUnlocked()) return;
    carousel->hideWithoutFitout();  // a hangar that has to load would come in over the page
    // Set before `show`, so that the page already knows where its way back leads when it opens.
    page->goBackContext = CharacterDetailBackOptions::carousel;
    // The id is read after the carousel was hidden, so hiding has to leave the selection in place.
    page->show(carousel->currentSelectedID());
}

void VendingButtonControllerCharacter::SwitchVariantButtonWasPressed() {
    // Looked up at the first press if the field was left empty, and then kept. The search starts
    // at the carousel's object, so it needs the store.
    if (!selector && vendor()) selector = vendor()->object().componentBelow<CarouselSelector>(true);
    if (!selector || !selector->selectedGroup) return;
    // The lock is released before the group turns, so that the turn does not begin under it.
    CarouselInputHandler::releaseSelectLock();
    selector->selectedGroup->Rotate();
}

}  // namespace game
