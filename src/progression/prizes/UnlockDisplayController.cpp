/*
 * Draws a pilot, unlocks it and puts it on show in answer to notifications. The drawn, the new and
 * the secret pilot meet in reveal(), which calls tryUnlock() and then show(); that order matters,
 * because show() times its buttons by the currentIsDuplicate set in tryUnlock(). For a duplicate,
 * a banner and experience stand in for the unlock. bootstrap() has to run first, as it subscribes
 * to the notifications.
 */
#include "progression/prizes/UnlockDisplayController.h"

#include "config/EnvironmentController.h"
#include "engine/core/World.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/ProgressionController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/prizes/CharacterDetailController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "store/EconomyController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(UnlockDisplayController) {
    BASE(PilotStage);
    FIELD(newCharacterUnlockSound);
    FIELD(sameCharacterUnlockSound);
}

void UnlockDisplayController::bootstrap() {
    PilotStage::bootstrap();
    ZDebug::Log("HELLO!");
    using Self = UnlockDisplayController;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "CharacterShouldUnlockNotification", &Self::unlockCharacterNotification);
    server.addObserver(*this, "SecretCharacterShouldUnlockNotification", &Self::unlockSecretCharacterNotification);
    server.addObserver(*this, "NewCharacterShouldUnlockNotification", &Self::unlockNewCharacterNotification);
}

void UnlockDisplayController::unlockCharacterNotification() {
    unlockItem();
    // Posted after the unlock, so that PrizeController::raisePrices() counts the new pilot. After
    // a duplicate it finds the same number.
    post("ItemWasUnlockedNotification");
}

void UnlockDisplayController::unlockSecretCharacterNotification(const Value& pilotId) {
    const std::string* id = pilotId.as<std::string>();
    // A value that is not a string becomes an empty id, which reveal() treats as nothing drawn.
    reveal(id ? *id : std::string());
    GameController::instance()->showPanelWithName("SecretUnlockBanner", 0.3f);
}

void UnlockDisplayController::unlockNewCharacterNotification() {
    reveal(SpecialCharacterController::instance()->chooseNewPrizeCharacter(characterSelector->unlockedItemCount()));
}

void UnlockDisplayController::unlockItem() {
    const std::string id = SpecialCharacterController::instance()->choosePrizeMachineCharacter(
        characterSelector->unlockedItemCount(), false);
    ZDebug::Log("PICKED ITEM: ", id);
    // Asked before reveal(), which unlocks the pilot: afterwards a new one would sound like a
    // duplicate.
    SoundController::playSoundEvent(EconomyController::itemIsPermanentlyUnlocked(id) ? sameCharacterUnlockSound
                                                                                     : newCharacterUnlockSound);
    reveal(id);
}

void UnlockDisplayController::reveal(const std::string& pilotId) {
    if (pilotId.empty() || pilotId == "none") return characterSelector->show({}, false);  // nothing was left to draw
    tryUnlock(pilotId);
    show(pilotId);
}

bool UnlockDisplayController::tryUnlock(const std::string& pilotId) {
    // Read before unlockItem() changes the answer. The result is true for a pilot who was owned
    // already, false for one unlocked now.
    currentIsDuplicate = EconomyController::itemIsPermanentlyUnlocked(pilotId);
    if (!currentIsDuplicate) {
        EconomyController::unlockItem(pilotId);
        return false;
    }
    // Timed with show(): the banner at 0.5 seconds, the experience at 1.5 and the buttons at 2.
    AnimationHelper::playAfterDelay(this, 0.5f,
                                    [] { GameController::instance()->showPanelWithName("DuplicateCharacterBanner"); });
    AnimationHelper::playAfterDelay(this, 1.5f, [pilotId] {
        const int amount = xpAmountForItem(pilotId);
        // In a scene without bursts the experience is still awarded.
        if (const Ref<BonusCoinExploder> bursts = findComponent<BonusCoinExploder>()) bursts->explodeXP(amount);
        ProgressionController::awardXP(pilotId, amount);
    });
    return true;
}

// The pilot makes no difference: a duplicate is worth the same whoever it is.
int UnlockDisplayController::xpAmountForItem(const std::string&) {
    return EnvironmentController::intForKey("xp value for duplicate");
}

void UnlockDisplayController::show(const std::string& pilotId) {
    present(pilotId);
    const float delay = currentIsDuplicate ? 2 : 0;  // the banner and the experience come first
    GameController::instance()->showPanelWithName("UnlockDisplayButtons", delay);
    GameController::instance()->showPanelWithName("UnlockDisplayBackButton", delay);
}

void UnlockDisplayController::characterNameButtonWasPressed() {
    // Looked up before hide(), so that without a page the reveal stays on screen.
    const Ref<CharacterDetailController> page = findComponent<CharacterDetailController>();
    if (!page) return;
    hide();
    page->goBackContext = CharacterDetailBackOptions::unlockDisplay;
    page->show(currentItemID);
}

void UnlockDisplayController::showAnotherPrizeWasPressed() {
    hide();
    (*PrizeController::coinMachine)->showForPurchaseFromVendingList();
}

}  // namespace game
