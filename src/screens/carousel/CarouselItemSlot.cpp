/*
 * Gives a pilot or boost its head, its look and its texts on the carousel, and works out whether
 * the player has it. A pilot is set up by attachHead, which mounts the model and derives the
 * starting state; a boost comes with its fields filled in and has no headMeta. Both displays ask
 * isUnlocked first, and that call may itself end a rent, so asking is not free of effects. While a
 * rented item is selected, a routine keeps its remaining time on the label. The choices of world,
 * ship and ability are passed on to the pilot's headMeta.
 */
#include "screens/carousel/CarouselItemSlot.h"

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/pickups/PowerupController.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SpecialCharacterInformation.h"
#include "progression/pilots/VendingItemController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "screens/carousel/CarouselInputHandler.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CharacterHeadSpinner.h"
#include "screens/carousel/CharacterLevelUI.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "ui/language/LocalizationController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(CarouselItemSlot) {
    FIELD(itemIdKey);
    FIELD_NAMING(secretInfoKey, "text");
    FIELD_NAMING(unlockedInfoKey, "text");
    FIELD(externalURLKey);
    FIELD(defaultState);
    FIELD(geometry);
    FIELD(mountPoint);
    FIELD(swapper);
    FIELD(secondaySwapper);
    FIELD(unlockedMaterial);
    FIELD(blackMaterial);
    FIELD(lockedMaterial);
    FIELD(goldMaterial);
    FIELD(goldPiggyBlueprint);
    FIELD(itemParticleEffect);
    FIELD(killOnAndroid);
    MESSAGE(carouselSlotWasSelected);
}

namespace {
std::string slotText(const std::string& key) { return LocalizationController::stringForKey(key); }
}  // namespace

void CarouselItemSlot::created() {
    if (killOnAndroid) return World::current().destroyNow(object());
    // For a boost the model is already in place, so its own first material serves as the unlocked
    // one. A pilot gets this in mountHead.
    if (swapper && !headMeta) unlockedMaterial = swapper->getFirstMaterial();
    // Only ids containing "item_" listen for the notices that can turn a boost gold.
    if (itemIdKey.find("item_") == itemIdKey.npos) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "checkBoostForMaterialChange", &CarouselItemSlot::checkBoostForMaterialChange);
    server.addObserver(*this, "BootstrapDidCompleteNotification", &CarouselItemSlot::checkBoostForMaterialChange);
}

// Only exchanges the material that stands for unlocked; it is seen from the next updateHeadDisplay
// on.
void CarouselItemSlot::checkBoostForMaterialChange() {
    if (itemIdKey != kNoBoost && EconomyController::itemIsPermanentlyUnlocked(itemIdKey))
        unlockedMaterial = goldMaterial;
}

// --- Who it is

void CarouselItemSlot::attachHead(CharacterMeta& pilot, PilotVariant variant) {
    headMeta = &pilot;
    isGoldVariant = variant == PilotVariant::Gold;
    baseItemKey = pilot.characterID;
    object().name = itemIdKey = baseItemKey + (isGoldVariant ? "_gold" : "");
    showAsGoldVariant = CharacterHead::isGold(itemIdKey);
    mountHead();
    // A head without information empties the three keys, and so also replaces the default of
    // secretInfoKey.
    secretInfoKey = headInfo ? headInfo->secretInfoKey : "";
    unlockedInfoKey = headInfo ? headInfo->unlockedInfoKey : "";
    externalURLKey = headInfo ? headInfo->externalURLKey : "";
    defaultState = startingState();
    // Seeds the remembered answer of isUnlocked: a pilot that is free from the start counts as
    // owned without the store being asked for it.
    unlocked = defaultState == CarouselItemState::defaultUnlocked;
}

// Finds the flip books of the new head. The first becomes the main one, a second is optional, and
// further ones are left alone. With none, swapper and unlockedMaterial stay as they were.
void CarouselItemSlot::mountHead() {
    const Ref<SceneObject> head = CharacterHead::make(itemIdKey, goldPiggyBlueprint);
    if (!head) return;  // the factory has said so; the place stays empty
    CharacterHead::mount(*head, *mountPoint);
    head->setLayerOfAll(object().layer());
    headInfo = head->componentBelow<SpecialCharacterInformation>(true);
    const std::vector<ModelSwapAnimation*> flipBooks = head->componentsBelow<ModelSwapAnimation>(true);
    if (flipBooks.empty()) return;
    swapper = flipBooks[0];
    if (flipBooks.size() > 1) secondaySwapper = flipBooks[1];
    unlockedMaterial = showAsGoldVariant ? goldMaterial : swapper->getFirstMaterial();
}

// Being secret comes before whatever the roster says. A gold variant is secret too, unless its
// pilot is the coin doubler, whose gold one follows the roster like a plain one. Without pickups
// no pilot counts as the doubler. Any text other than "info" and "unlocked" means locked.
CarouselItemState CarouselItemSlot::startingState() const {
    const Ref<PowerupController> pickups = GameController::instance()->powerups;
    const bool doublesCoins = pickups && baseItemKey == pickups->coinDoublerItemID;
    if (headMeta->isSecret() || (isGoldVariant && !doublesCoins)) return CarouselItemState::secret;
    if (headMeta->startingState == "info") return CarouselItemState::info;
    return headMeta->startingState == "unlocked" ? CarouselItemState::defaultUnlocked : CarouselItemState::locked;
}

// Null for a slot that stands in the row without a group; callers have to check.
Ref<CarouselItemGroup> CarouselItemSlot::group() const { return object().componentAbove<CarouselItemGroup>(); }
std::string CarouselItemSlot::block() const { return headMeta ? headMeta->characterBlock : std::string(); }

bool CarouselItemSlot::isUnlocked() {
    // Asked before the rent, so that an item bought for good is not locked when an old rent runs
    // out.
    if (EconomyController::itemIsPermanentlyUnlocked(itemIdKey)) return unlocked = true;
    if (EconomyController::itemIsTimeLimited(itemIdKey)) {
        const auto left = EconomyController::timeToLimitedLock(itemIdKey).count();
        ZDebug::Log(itemIdKey, " is on limited unlock");
        ZDebug::Log(itemIdKey, " has seconds ", left);
        if (left <= 0) {
            // The rent is ended in the store as well as here; clearing only the flag would let the
            // store's answer bring it back.
            EconomyController::lockItem(itemIdKey);
            return unlocked = false;
        }
    }
    // Once true, the flag stays true on this path. Of the checks here, only a rent that has run
    // out clears it.
    return unlocked = unlocked || EconomyController::itemIsUnlocked(itemIdKey);
}

// --- How it looks

void CarouselItemSlot::updateHeadDisplay() {
    // Asked once and kept, so that material, movement and particles agree even if a rent ends in
    // this very call.
    const bool isOwned = isUnlocked(), isSecret = defaultState == CarouselItemState::secret;
    geometry->broadcast("activateSecondaryMovement", isOwned);
    // Back to the first frame before anything is stopped, so that a locked head does not rest on a
    // frame from the middle of its flip book.
    if (swapper) swapper->moveToFrame(0);
    for (const Ref<ModelSwapAnimation>& flipBook : {swapper, secondaySwapper}) {
        if (!flipBook) continue;
        // Owning it outweighs the secret: a secret pilot that has been won shows its colours, and
        // black is only for one not yet won.
        flipBook->changeMaterialOnAllFrames(isOwned ? unlockedMaterial : isSecret ? blackMaterial : lockedMaterial);
        isOwned ? flipBook->startAnimation() : flipBook->stopAnimation();
    }
    if (!itemParticleEffect) return;
    // Started only if it is not playing, since this method can run again and again for an item
    // that stays unlocked.
    if (!isOwned)
        itemParticleEffect->stop();
    else if (!itemParticleEffect->isPlaying())
        itemParticleEffect->play();
}

void CarouselItemSlot::updateInfoFields(const CarouselWidgets& widgets) {
    // The old countdown would go on writing its time over the text set below.
    stop(countdown_);
    const bool isOwned = isUnlocked(), isHidden = shouldShowSecretButton();
    const bool isRented = EconomyController::itemIsTimeLimited(itemIdKey);
    checkCreditsButton(widgets.creditsLabel, widgets.creditsButton);
    // Hidden first in every case, so that the link of the item shown before does not linger.
    // showLink turns it on again where it belongs.
    showWidget(widgets.linkButton, false);
    if (widgets.itemNameSlug) widgets.itemNameSlug->setEnabled(showAsGoldVariant && !isHidden);
    // A secret gives away neither name nor level. A gold variant points to the prize machine
    // instead of the general text.
    if (isHidden) {
        writeLabel(widgets.itemNameLabel,
                   slotText(isGoldVariant ? "unlock_goldprizemachine" : "SECRET_CHARACTER_DESCRIPTION"));
        return writeLabel(widgets.itemInfoLabel, {});
    }
    // An item that can be rented but is not held shows how long a rent would last; one that is
    // held shows its remaining time in the info label.
    writeLabel(widgets.itemNameLabel, displayName() + (isRented && !isOwned ? rentDuration() : ""));
    writeLabel(widgets.itemInfoLabel, itemIdKey == kNoBoost ? slotText(secretInfoKey) : "");
    showLevel(widgets.levelParent);
    if (!isOwned) return;
    showLink(widgets);
    showWidget(widgets.itemInfoLabel, isRented);
    // The routine runs only while isSelected is true, so that has to be set before it starts, or
    // no time is written.
    if (isRented && widgets.itemInfoLabel) countdown_ = run(updateTimeDisplay(widgets.itemInfoLabel));
}

// A gold id without a text of its own takes the name of its plain pilot, and is then coloured.
std::string CarouselItemSlot::displayName() const {
    std::string name = slotText(itemIdKey);
    if (name.empty() && !baseItemKey.empty()) name = slotText(baseItemKey);
    return showAsGoldVariant ? "<color=#FEEA00FF>" + name + "</color>" : name;
}

// The prefix of the id decides which setting holds the length: one for characters, another for all
// other items.
std::string CarouselItemSlot::rentDuration() const {
    const char* const setting = itemIdKey.starts_with("goodguy_") ? "limited time character unlock duration seconds"
                                                                  : "limited time item unlock duration seconds";
    return " " + slotText("UNLOCK_TIME_SUFFIX") + " " +
           EconomyController::timeToString(EconomyController::Span(EnvironmentController::intForKey(setting)));
}

// Without a key the button is hidden and the label keeps its former text.
void CarouselItemSlot::checkCreditsButton(const Ref<Label>& label, const Ref<SceneObject>& button) const {
    if (!unlockedInfoKey.empty()) writeLabel(label, slotText(unlockedInfoKey));
    showWidget(button, !unlockedInfoKey.empty());
}

// Shows the level but never hides it: when it returns early, levelParent stays as it was, whether
// visible or not.
void CarouselItemSlot::showLevel(const Ref<SceneObject>& levelParent) const {
    if (!levelParent || !headMeta || !VerticalProgressionController::instance()->TurnVerticalProgressionOn) return;
    levelParent->componentBelow<CharacterLevelUI>(true)->fillIcons(headMeta->level);
    levelParent->setActive(true);
}

void CarouselItemSlot::showLink(const CarouselWidgets& widgets) const {
    if (!widgets.linkButton || externalURLKey.empty() || GameController::instance()->isDemoBuild()) return;
    const std::string address = EnvironmentController::stringForKey(externalURLKey);
    const bool leadsToStore = address.empty() || address.starts_with("itms-apps") ||
                              address.find("apple.com") != address.npos ||
                              address.find("play.google.com") != address.npos;
    widgets.linkButton->setActive(true);
    showWidget(widgets.linkButtonImage, leadsToStore);
    showWidget(widgets.linkLabel, !leadsToStore);
    if (widgets.linkLabel) writeLabel(widgets.linkLabel->component<Label>(), replaced(address, "http://", ""));
}

// Takes the label by value, because the routine outlives the call that started it and needs a
// reference of its own.
Routine CarouselItemSlot::updateTimeDisplay(Ref<Label> label) {
    const std::string prefix = slotText("UNLOCK_TIME_PREFIX") + " ";
    // The rent runs by the clock, which goes on while the game is in the background.
    while (isSelected) {
        const EconomyController::Span left = EconomyController::timeToLimitedLock(itemIdKey);
        if (left.count() <= 0) {
            // Called through a copy, so that the callback may replace or clear onRentOver while it
            // runs. The rent itself is not ended here but at the next isUnlocked.
            if (const std::function<void()> tell = onRentOver) tell();
            co_return;
        }
        label->text = prefix + EconomyController::timeToSimpleString(left);
        // Five looks a second keep the shown second at most about 0.2 behind the clock.
        co_await seconds(0.2);
    }
}

// --- The page on which it stands alone

void CarouselItemSlot::showAlone(VendingItemController& controller) {
    GameController& game = *GameController::instance();
    for (const char* panel : {"CharacterSelectionWorldBanner", "CharacterSelectBackButton", "CharacterSelectName",
                              "CharacterSelectButtons"})
        game.hidePanelWithName(panel);
    controller.hideUnselected();
    // The input handler sleeps while the page is open, so the rows stay put.
    // infoActionBackButtonWasPressed has to wake it again.
    controller.inputControl->object().setActive(false);
    game.showPanelWithName("InfoPanelBackButton", 0.1f);
}

// The counterpart of showAlone: each panel hidden there must be shown again here, or it stays away
// after the page is closed.
void CarouselItemSlot::infoActionBackButtonWasPressed(VendingItemController& controller) {
    GameController& game = *GameController::instance();
    controller.showUnselected();
    controller.inputControl->object().setActive(true);
    game.hidePanelWithName("InfoPanelBackButton");
    controller.showWinAPrizeInCarouselButton();
    game.showPanelWithName("CharacterSelectionWorldBanner");
    for (const char* panel : {"CharacterSelectBackButton", "CharacterSelectName", "CharacterSelectButtons"})
        game.showPanelWithName(panel, 0.1f);
}

// --- Models

void CarouselItemSlot::setInitialRotation() { geometry->component<CharacterHeadSpinner>()->resetHeadRotation(0, 250); }

// The second flip book is set only along with a first, so without a swapper there is nothing to
// destroy.
void CarouselItemSlot::destroyModels() {
    if (!swapper) return;
    swapper->destroyFrames();
    if (secondaySwapper) secondaySwapper->destroyFrames();
}

void CarouselItemSlot::addModel(SceneObject& model) {
    if (!swapper) return;
    // Asked before the model is added: the first one stays visible as the opening frame, and later
    // ones wait hidden for their turn in the flip book.
    if (!swapper->modelsToSwap.empty()) model.setActive(false);
    model.setLayerOfAll(object().layer());
    swapper->modelsToSwap.emplace_back(model);
}

// --- What the player can make of the pilot

const std::vector<std::string>& CarouselItemSlot::possibleTerrains() const { return headMeta->selectableTerrainKeys; }
// From here to the end headMeta is used without a check, so these calls are for pilots only; on a
// boost it is null.
const std::vector<std::string>& CarouselItemSlot::possibleShips() const { return headMeta->selectableShipKeys; }

// The progression controller draws the new keys and the pilot's headMeta keeps them. Nothing is
// stored in the slot, so slots made from the same pilot share the result.
void CarouselItemSlot::rerollAlternateTerrains(int count) {
    headMeta->newAlternateTerrainKeys(VerticalProgressionController::instance()->rerollAlternateTerrains(count));
}
void CarouselItemSlot::rerollAlternateShips(int count) {
    headMeta->newAlternateShipKeys(VerticalProgressionController::instance()->rerollAlternateShips(count));
}
// The draw is made for the pilotId passed in, but the result goes to this slot's pilot, so the two
// should name the same one.
void CarouselItemSlot::rerollAlternateAbilities(int count, const std::string& pilotId) {
    headMeta->newAlternateAbilities(
        VerticalProgressionController::instance()->rerollAlternateAbilities(count, pilotId));
}

void CarouselItemSlot::changeTerrain(const std::string& key) { headMeta->changeTerrain(key); }
void CarouselItemSlot::changeShip(const std::string& key) { headMeta->changeShip(key); }
void CarouselItemSlot::changeAbilitySlotOne(const std::string& key) { headMeta->changeAbilitySlotOne(key); }
void CarouselItemSlot::changeAbilitySlotTwo(const std::string& key) { headMeta->changeAbilitySlotTwo(key); }
void CarouselItemSlot::changeAbilitySlotThree(const std::string& key) { headMeta->changeAbilitySlotThree(key); }

}  // namespace game
