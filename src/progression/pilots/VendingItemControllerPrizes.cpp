// What the prize machines give, and the pilot who is lent for a day.
#include "config/EnvironmentController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VendingItemController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/prizes/PrizeMachineChoice.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "services/adverts/AdNetworkController.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/TimeText.h"
#include "world/sound/SoundController.h"

namespace game {

// --- To the machines

void VendingItemController::showPrizesFromItemSelector() {
    // The machines are looked up before the carousel hides, so that the player keeps this screen
    // if there is nowhere to go.
    const Ref<PrizeMachineChoice> machines = findComponent<PrizeMachineChoice>();
    if (!machines) return;
    hideWithoutFitout();
    machines->ShowCoinMachine();
}

void VendingItemController::showGoldPrizesFromItemSelector() {
    const Ref<PrizeMachineChoice> machines = findComponent<PrizeMachineChoice>();
    const Ref<PrizeController> golden = *PrizeController::goldenTicketMachine;
    // Both are needed, and both are checked before anything hides or changes.
    if (!machines || !golden) return;
    hideWithoutFitout();
    machines->chosenPrizeMachine = golden;
    golden->showForPurchaseFromVendingList();
}

// The flag stays set once it is given, even if the wallet shrinks again. With a cost of 100, a
// wallet of 100 sets it; one of 99 does so only when golden tickets are unlocked.
void VendingItemController::showWinAPrizeInCarouselButton() {
    if (EconomyController::playerFlagForKey("coinMachineIsAvailable")) return;
    const bool canPay = EconomyController::playerWallet() >= EnvironmentController::intForKey("mystery box cost");
    if (canPay || EconomyController::goldenTicketsUnlocked())
        EconomyController::setPlayerStringForKey("coinMachineIsAvailable", "true");
}

// --- Prizes

std::string VendingItemController::pickPrize(PilotVariant variant, bool unique) const {
    // The two roster calls take the same two values in opposite order. A count and a bool convert
    // into each other silently, so a swap could still compile. Any variant other than Normal draws
    // from the gold pilots.
    SpecialCharacterController& roster = *SpecialCharacterController::instance();
    if (variant == PilotVariant::Normal) return roster.choosePrizeMachineCharacter(unlockedItemCount(), unique);
    ZDebug::Log("VendingItemController.unlockItem( gold, ", trueOrFalse(unique), " )");
    return roster.chooseGoldPrizeMachineCharacter(unique, unlockedItemCount());
}

// Draws ahead of time, so that the machine can know the outcome before the prize is given. The key
// waits in prepickedUnlockKey until unlockItem takes it; nothing is unlocked here, so the
// duplicate answer still describes what the player owned before. If the draw comes back empty,
// unlockItem draws once more.
void VendingItemController::prepickUnlockForPrizeMachine(bool& isDuplicate, PilotVariant variant, bool unique) {
    prepickedUnlockKey = pickPrize(variant, unique);
    ZDebug::Log("SELECTED PREPICKED ITEM: ", prepickedUnlockKey);
    isDuplicate = EconomyController::itemIsPermanentlyUnlocked(prepickedUnlockKey);
}

void VendingItemController::unlockItem(PilotVariant variant, bool unique) {
    const bool wasDrawn = !prepickedUnlockKey.empty();
    // Taking the key also empties it, so a prize drawn ahead is given once and the next call draws
    // afresh. For such a prize `unique` no longer matters, but `variant` still decides the sound
    // and the experience below.
    const std::string prize = wasDrawn ? std::exchange(prepickedUnlockKey, {}) : pickPrize(variant, unique);
    ZDebug::Log((wasDrawn ? "UNLOCKING PREPICKED ITEM: " : "PICKED ITEM: "), prize);
    if (prize.empty() || prize == "none") {  // the machine is empty
        lastUnlockWasDuplicate = false;
        return show({}, false);
    }

    // This must be asked before the unlocking further down; afterwards every prize would look like
    // a duplicate.
    const bool isDuplicate = EconomyController::itemIsPermanentlyUnlocked(prize),
               isGold = variant == PilotVariant::Gold;
    lastUnlockWasDuplicate = isDuplicate;
    // The delay runs on the GameController and can outlast this controller, hence the reference
    // that is checked on arrival. The duplicate answer is captured by value, so a later prize
    // cannot change which bubble appears.
    AnimationHelper::playAfterDelay(GameController::instance(), 0.333f, [self = Ref(*this), isDuplicate] {
        if (!self) return;
        ZDebug::Log("[VENDING ITEM CONTROLLER] Showing ", (isDuplicate ? "duplicate" : "unique"), " bubble");
        showWidget(isDuplicate ? self->duplicatePrizeBubble : self->uniquePrizeBubble, true);
    });
    // A duplicate outranks gold: a gold pilot who is already owned gets the sound for the same
    // character.
    SoundController::playSoundEvent(isDuplicate ? SoundEventType::sameCharacterUnlockSound
                                    : isGold    ? SoundEventType::goldenCharacterUnlockSound
                                                : SoundEventType::newCharacterUnlockSound);

    EconomyController::unlockItem(prize);
    // Any gold prize brings the random gold pilot along, unless he is unlocked already.
    if (isGold && !EconomyController::itemIsUnlocked(kRandomGoldPilot)) EconomyController::unlockItem(kRandomGoldPilot);
    show(prize, false);
    if (isDuplicate && !isGold) awardExperience(prize);  // after `show`, which would sweep its bar away
    showWinAPrizeInCarouselButton();
}

// Called for duplicates that are not gold. Does nothing when there is no progression controller or
// when progression is switched off.
void VendingItemController::awardExperience(const std::string& pilotId) {
    const Ref<VerticalProgressionController> levels = findComponent<VerticalProgressionController>();
    if (!levels || !levels->TurnVerticalProgressionOn) return;
    levels->addXPDuplicatePrize(pilotId);
    // Waits until the experience has been credited, since the fields would show the old state
    // before that. By then the screen may be closed or another slot selected, so it refreshes
    // whatever is selected at that moment.
    AnimationHelper::playAfterDelay(levels, CharacterMeta::kTimeToCredit, [self = Ref(*this)] {
        if (self && self->isOpen_ && self->currentSelection)
            self->currentSelection->updateInfoFields(*self);  // he may have a star more
    });
}

void VendingItemController::startExplosion() {
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->startExplosionParticles();
}

void VendingItemController::celebrateSelection() {
    updateHeadDisplays();
    carouselSelectionDidChange(currentSelection);
    startExplosion();
}

void VendingItemController::explodeItemAfterDelay(const std::string& itemID, float delay) {
    // The key is copied into the closure, as the caller's string may be gone when the delay ends.
    AnimationHelper::playAfterDelay(this, delay, [this, itemID] {
        ZDebug::Log("splode item: ", itemID);
        updateHeadDisplays();
        updateProgression();
        moveToItem(itemID);
        startExplosion();
        SoundController::playSoundEvent(SoundEventType::characterPackUnlockSound);
    });
}

void VendingItemController::explodeBoostAfterDelay(const std::string& itemID, float delay) {
    AnimationHelper::playAfterDelay(this, delay, [this, itemID] {
        hideWithoutFitout();  // first: this may be the store that opens on the boost
        post("PopBoost", itemID);
        startExplosion();
        SoundController::playSoundEvent(SoundEventType::characterPackUnlockSound);
    });
}

// --- The day's rental

std::vector<Ref<CarouselItemSlot>> VendingItemController::rentableItems() const {
    // Secret slots are left out, so the rental does not give them away, and so are pilots whom the
    // player has already.
    std::vector<Ref<CarouselItemSlot>> rentable;
    for (const Ref<CarouselItemSlot>& slot : allItems)
        if (slot->defaultState != CarouselItemState::secret && !slot->isUnlocked()) rentable.push_back(slot);
    return rentable;
}

Ref<CarouselItemSlot> VendingItemController::rentableRandom() const {
    return SystemHelper::randomElement(rentableItems());
}

// Keeps one draw for each local calendar day. While the stored date is today, the stored pilot
// comes back, or an empty key once he has been used, with no second draw. On another date a new
// pilot is drawn and the state returns to 0. When nobody can be rented, nothing is stored, so the
// next call tries again.
std::string VendingItemController::getTodayRent() {
    const std::string today = dateText(CloudTime::LocalNow());
    if (EconomyController::playerStringForKey("characterRentDate") == today) {
        const bool isUsed = EconomyController::playerIntForKey("characterRentState") != 0;
        return isUsed ? std::string() : EconomyController::playerStringForKey("characterRentKey");
    }
    const Ref<CarouselItemSlot> drawn = rentableRandom();
    if (!drawn) return {};
    EconomyController::setPlayerStringForKey("characterRentKey", drawn->itemIdKey);
    EconomyController::setPlayerIntForKey("characterRentState", 0);
    // The date is what makes the stored key and state count as today's, so it is written after
    // them.
    EconomyController::setPlayerStringForKey("characterRentDate", today);
    return drawn->itemIdKey;
}

// Asking also refreshes rentCharacterKey, on which canRentCurrentCharacter relies.
bool VendingItemController::hasRentableCharacter() {
    rentCharacterKey = getTodayRent();
    return !rentCharacterKey.empty() && AdNetworkController::instance().isVideoAvailable();
}

// Like hasRentableCharacter, but asks whether a video may be offered at the rent button, not
// merely whether one is available.
bool VendingItemController::isShowRentBanner() {
    rentCharacterKey = getTodayRent();
    return !rentCharacterKey.empty() &&
           AdNetworkController::instance().canOfferVideo(GameAdPlacement::RENT_BUTTON_WAS_PRESSED);
}

// Draws nothing itself: it compares with the key that hasRentableCharacter or isShowRentBanner
// left behind, so one of them has to run first. The state is read again because that key can be
// older than the rental.
bool VendingItemController::canRentCurrentCharacter() const {
    return currentSelection && currentSelection->itemIdKey == rentCharacterKey &&
           EconomyController::playerIntForKey("characterRentState") == 0 &&
           AdNetworkController::instance().canOfferVideo(GameAdPlacement::RENT_BUTTON_WAS_PRESSED);
}

// The key and the date stay as they are, which is how getTodayRent knows to offer nobody else
// until the date changes.
void VendingItemController::updateRentTodayUsed() { EconomyController::setPlayerIntForKey("characterRentState", 1); }

}  // namespace game
