/*
 * Runs a carousel screen from opening to closing. Opening switches on the camera and the row, then
 * moves to an item one frame later and only then lets input in; closing takes input away first. A
 * slot that reaches the middle reports back by message, which makes it the current selection,
 * picks the buttons from its state and starts a short clock that delays the change of backdrop.
 * The open flag is shared with the delayed steps, which check it because the screen may have
 * closed or opened again in the meantime.
 */
#include "progression/pilots/VendingItemController.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/Renderer.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ListOfBlueprints.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CarouselInputHandler.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CarouselMoveOnSelect.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/layout/ObjectSpacer.h"
#include "world/sky/BackgroundTileAnimator.h"

namespace game {

COMPONENT(VendingItemController) {
    FIELD(stateKey);
    FIELD(defaultItemKey);
    FIELD_NAMING(lightRigKey, "light rig");
    FIELD(geometryBlueprints);
    FIELD(itemBlueprint);
    FIELD(itemOrderList);
    FIELD(backdropTextureList);
    FIELD(defaultBackdropTexture);
    FIELD(backdropRenderer);
    FIELD(itemSelectionCamera);
    FIELD(selectionRoot);
    FIELD(inputControl);
    FIELD(background);
    FIELD(blackMaterial);
    FIELD(kioModeItemWhitelist);
    FIELD(useItemGroups);
    MESSAGE(bootstrap);
    MESSAGE(screenShotAllItems);
    // Leaving the stage takes the way without the fit-out screen, which hide would bring up.
    ANSWER(leaveStage, self.hideWithoutFitout());
    ANSWER(carouselSelectionDidChange, self.carouselSelectionDidChange(argument.as<CarouselItemSlot>()));
}

// The slots are collected once here; findAllItems appends, so a second call on a filled list would
// enter each slot twice.
void VendingItemController::bootstrap() {
    enableVendingController(false);
    switchInput(false);
    findAllItems();
}

// --- Opening and closing

void VendingItemController::showButtonWasPressed() {
    GameController::instance()->logoMoverMoveOut();
    show();
}

void VendingItemController::show() {
    // The remembered slot is taken out as it is read, so it decides one opening and the next one
    // falls back to the rental or the stored choice.
    if (const Ref<CarouselItemSlot> viewed = std::exchange(lastItemViewed, nullptr))
        return show(viewed->itemIdKey, false);
    // Only pilots are lent for a day: a shelf of boosts must not draw the rental.
    const bool lendsPilots = !allItems.empty() && allItems.front()->headMeta;
    // Where no video can pay for him, the rental is only a locked stranger.
    const bool showsRental = lendsPilots && hasRentableCharacter() && !std::exchange(rentCharacterAlreadyOpened, true);
    show(showsRental ? rentCharacterKey : std::string(), false);
}

void VendingItemController::show(const std::string& itemKey, bool isFromBoostGift) {
    // A copy, because the step on the next frame still needs the key when the caller's string may
    // be gone.
    const std::string key = itemKey.empty() ? EconomyController::playerStringForKey(stateKey) : itemKey;
    isOpen_ = true;
    enableVendingController(true);
    updateHeadDisplays();
    if (background) background->placeAndSize();
    updateProgression();
    // Outside of play the carousel opens without touching the game's panels.
    if (World::current().isPlaying) {
        GameController& game = *GameController::instance();
        game.moveOutAllPanels();
        game.showPanelWithName("CarouselEventDrop");
        if (!isFromBoostGift) showPanels();
    }
    post("SpecialPanelsOverlayShouldHideNotification");
    post("TerrainDidChangeNotification", lightRigKey);
    AnimationHelper::playOnNextFrame(this, [this, key] {
        // If the carousel was closed within that frame, going on would switch input back on for a
        // hidden screen.
        if (!isOpen_) return;
        moveToItem(key);
        inputControl->reset();
        switchInput(true);
    });
}

void VendingItemController::hide() { hide(GameController::instance()->needsLoading); }

// Marks the carousel closed at once but leaves camera and row on for another 0.1 seconds while the
// fit-out screen is called up. Outside of play there is no such screen, and all goes off
// immediately.
void VendingItemController::hide(bool fitoutLoad) {
    close();
    if (!World::current().isPlaying) return enableVendingController(false);
    GameController::instance()->showFitOutScreen(fitoutLoad);
    post("TerrainLightsNeedUpdateNotification");
    AnimationHelper::playAfterDelay(this, 0.1f, [this] {
        // Opened again within the delay, the carousel must stay visible.
        if (!isOpen_) enableVendingController(false);
    });
}

void VendingItemController::hideWithoutFitout() {
    close();
    enableVendingController(false);
}

// The part that all ways of closing share. It leaves camera and row on, so each caller decides
// when they disappear.
void VendingItemController::close() {
    isOpen_ = false;
    resetAllToIdle();
    switchInput(false);
}

void VendingItemController::backButtonWasPressedFromQuestReward() {
    hideWithoutFitout();
    // hideWithoutFitout does not ask for the lights of the terrain, so it is done here, as in
    // hide.
    post("TerrainLightsNeedUpdateNotification");
    GameController& game = *GameController::instance();
    game.moveOutAllPanels();
    game.showGameOverWithOffers();
    game.showPanelWithName("PurpleBackdropTransparent", 0.1f);
}

// Does not cover input, which has an object of its own and goes through switchInput.
void VendingItemController::enableVendingController(bool state) {
    itemSelectionCamera->setEnabled(state);
    itemSelectionCamera->object().setActive(state);
    selectionRoot->setActive(state);
}

void VendingItemController::switchInput(bool on) { inputControl->object().setActive(on); }

// --- The items

std::string VendingItemController::currentSelectedID() const {
    return currentSelection ? currentSelection->itemIdKey : std::string();
}

void VendingItemController::findAllItems() {
    for (const SceneObject* place : selectionRoot->children())
        if (const Ref<CarouselItemSlot> slot = place->componentBelow<CarouselItemSlot>(true)) allItems.push_back(slot);
}

// Null for an empty or unknown key. An empty list is filled first, so this also works before
// bootstrap.
Ref<CarouselItemSlot> VendingItemController::slotForID(const std::string& itemKey) {
    if (itemKey.empty()) return nullptr;
    if (allItems.empty()) findAllItems();
    for (const Ref<CarouselItemSlot>& slot : allItems)
        if (SystemHelper::stringsMatch(slot->itemIdKey, itemKey)) return slot;
    return nullptr;
}

Ref<CarouselItemSlot> VendingItemController::randomItem() const { return SystemHelper::randomElement(allItems); }

int VendingItemController::unlockedItemCount() const {
    return int(std::ranges::count_if(allItems, [](const auto& slot) { return slot->isUnlocked(); }));
}

// The item needs both a slot in this carousel and a pilot who is enabled in the roster.
bool VendingItemController::itemCanBeUnlocked(const std::string& itemID) {
    return slotForID(itemID) && SpecialCharacterController::instance()->characterIsEnabled(itemID);
}

void VendingItemController::removeItemFromCarousel(const std::string& itemID) {
    if (const Ref<CarouselItemSlot> slot = slotForID(itemID)) removeItemFromCarousel(*slot);
}

// Destroys the slot and closes the gap in the row. The reference is dead afterwards, so callers
// must not use the slot again.
void VendingItemController::removeItemFromCarousel(CarouselItemSlot& slot) {
    std::erase(allItems, Ref(slot));
    SceneObject& row = *slot.object().parent();
    // Both positions have to be read before the slot is destroyed and the spacer moves the rest.
    const float firstWasAt = row.children().front()->localPosition().x;
    const bool wasOnTheLeft = slot.object().localPosition().x < 0;
    World& world = World::current();
    if (slot.geometry) world.destroyNow(*slot.geometry);  // that of a selected one stands outside its slot
    world.destroyNow(slot.object());

    ObjectSpacer& spacer = *selectionRoot->component<ObjectSpacer>();
    spacer.spaceObjects();
    // Puts the respaced row back where it began, one space further right if the slot was left of
    // the middle. With places at -10, 0 and 10 and a space of 10, removing the left one shifts by
    // -10 + 10 = 0, removing the right one by -10.
    const Vector3 shift{firstWasAt + (wasOnTheLeft ? spacer.horizontalSpace : 0), 0, 0};
    for (SceneObject* each : row.children()) each->setLocalPosition(each->localPosition() + shift);
}

void VendingItemController::updateHeadDisplays() {
    for (const Ref<CarouselItemSlot>& slot : allItems) {
        slot->isSelected = false;
        slot->updateHeadDisplay();
    }
}

void VendingItemController::updateProgression() {
    if (progressionLabel) progressionLabel->text = characterCollectionProgression();
}

std::string VendingItemController::characterCollectionProgression() {
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    return std::to_string(roster.totalNormalCharactersUnlockedForProgressCount()) + "/" +
           std::to_string(roster.totalCharacters());
}

// --- The one in the middle

void VendingItemController::moveToItem(const std::string& itemKey) {
    // Without a key the first slot selects itself directly, without the input handler. A key that
    // no slot has moves nothing.
    if (itemKey.empty() && !allItems.empty()) return allItems.front()->carouselSlotWasSelected();
    if (const Ref<CarouselItemSlot> slot = slotForID(itemKey)) inputControl->snapToKid(slot->object());
}

void VendingItemController::moveToRandomItem() {
    if (const Ref<CarouselItemSlot> slot = randomItem()) moveToItem(slot->itemIdKey);
}

// Answers a slot that has come to the middle. While a select lock is held, reports from other
// slots are dropped, so those passed on the way do not become the selection.
void VendingItemController::carouselSelectionDidChange(Ref<CarouselItemSlot> theSlot) {
    const Ref<CarouselItemSlot> awaited = CarouselInputHandler::selectLock();
    if (!theSlot || (awaited && awaited != theSlot)) return;
    changeToSlot = theSlot;
    changeSelection(*theSlot);
    // Each new selection winds the clock up again; a running clock picks this up, so there is
    // never a second routine beside it.
    slotClockCountdown = 1;
    if (slotClockIsActive) return;
    run(changeBackdropWhenStill());
    ZDebug::Log("[VENDING ITEM CONTROLLER] Hiding prize bubbles");
    showWidget(duplicatePrizeBubble, false);
    showWidget(uniquePrizeBubble, false);
}

Routine VendingItemController::changeBackdropWhenStill() {
    slotClockIsActive = true;
    while (slotClockCountdown > 0) {
        --slotClockCountdown;
        co_await seconds(0.1);
    }
    slotClockIsActive = false;
    if (changeToSlot) setBackdropForSlot(*changeToSlot);
}

void VendingItemController::changeSelection(CarouselItemSlot& theSlot) {
    // Has to come first, since the button methods below read the current selection.
    currentSelection = theSlot;
    // Clears the selected mark of all slots, so it must run before this slot gets its own.
    updateHeadDisplays();
    updateProgression();
    theSlot.isSelected = true;
    theSlot.updateInfoFields(*this);
    // When a loan ends, the same selection runs again, so that the buttons follow the slot's new
    // state.
    theSlot.onRentOver = [this, &theSlot] { changeSelection(theSlot); };
    GameController::instance()->hidePanelWithName("SecretUnlockBanner");
    post("CharacterSelectionDidChangeNotification", theSlot);

    theSlot.isGoldVariant ? activateTicketButton() : activateCoinButton();
    // Hidden before the choice below, because activateBuyButton may show it again.
    showWidget(prizeArrow, false);
    // The first match wins: info goes before secret, and secret before unlocked, so an unlocked
    // slot that asks for the info button does not get the play button.
    if (theSlot.shouldShowInfoButton())
        activateInfoButton();
    else if (theSlot.shouldShowSecretButton())
        activateLockButton();
    else if (theSlot.isUnlocked())
        activatePlayButton();
    else
        activateBuyButton();
}

void VendingItemController::showOthers(bool shown) {
    for (const Ref<CarouselItemSlot>& slot : allItems) {
        if (slot == currentSelection) continue;
        slot->object().setActive(shown);
        showWidget(slot->geometry, shown);  // the model of the other variant has left its slot, too
    }
}

void VendingItemController::resetAllToIdle() {
    // With groups, these place their items themselves and the single movers are left alone.
    if (useItemGroups) {
        for (const Ref<CarouselItemGroup>& group : allGroups) group->MoveItemsIntoPosition(false, true);
        return;
    }
    for (const SceneObject* place : selectionRoot->children())
        if (const auto mover = place->componentBelow<CarouselMoveOnSelect>(true)) mover->snapToIdlePosition();
}

// Compares only the last part of a texture's name, so "skies/ace" is found as "ace". An empty id
// asks for the default backdrop and is not logged; an unknown one gets the default as well, with a
// log line.
void VendingItemController::setBackdropTextureWithID(const std::string& itemID) {
    const auto found = std::ranges::find_if(backdropTextureList, [&](const Ref<Texture>& texture) {
        return SystemHelper::stringsMatch(split(texture->name, '/').back(), itemID);
    });
    const bool isKnown = found != backdropTextureList.end();
    if (!isKnown && !itemID.empty()) ZDebug::Log("[VENDING CONTROL] Did not find backrop texture with key: ", itemID);
    if (backdropRenderer) backdropRenderer->material()->texture = isKnown ? *found : defaultBackdropTexture;
}

// --- Buttons

void VendingItemController::showAction(const Ref<SceneObject>& button) {
    for (const Ref<SceneObject>& each : {playButton, lockButton, buyButton, rentButton, infoButton})
        showWidget(each, each == button);
}

void VendingItemController::activatePlayButton() {
    showAction(playButton);
    // Comes after showAction, which has just hidden the info button.
    showWidget(infoButton, currentSelection->defaultState == CarouselItemState::info);
}

void VendingItemController::activateInfoButton() { showAction(infoButton); }
void VendingItemController::activateLockButton() { showAction(lockButton); }

// Begins with the lock button and adds the rent button beside it if the pilot can be borrowed. The
// order matters, as showAction hides the rent button.
void VendingItemController::activateBuyButton() {
    activateLockButton();
    if (rentButton && canRentCurrentCharacter()) {
        writeLabel(itemInfoLabel, LocalizationController::stringForKey("CHARACTER_RENT"));
        showWidget(itemInfoLabel, true);
        rentButton->setActive(true);
    }
    const CharacterMeta* pilot = currentSelection->headMeta;
    // Slots without a pilot, such as boosts, have no headMeta and get no arrow.
    if (pilot && pilot->availableInPrizeMachine) showWidget(prizeArrow, true);
}

void VendingItemController::activateCoinButton() {
    showWidget(coinButton, true);
    showWidget(ticketButton, false);
}

void VendingItemController::activateTicketButton() {
    showWidget(coinButton, false);
    showWidget(ticketButton, true);
}

void VendingItemController::rentButtonWasPressed() { ZDebug::Log("REND!"); }
void VendingItemController::buyButtonWasPressed() { ZDebug::Log("BUY!"); }

}  // namespace game
