#include "progression/rewards/MysteryBoxController.h"

#include <algorithm>
#include <utility>

#include "config/LootDropTableController.h"
#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "progression/rewards/QuestGiftDisplay.h"
#include "services/sharing/ShareController.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(MysteryBoxController) {
    BASE(DotBar);
    FIELD(questSafe);
    FIELD(counterKey);
    MESSAGE(startMachine);
    MESSAGE(unlockSafeStep2);
}

namespace {
constexpr const char* kMachineScoreKey = "score machine score";
}

void MysteryBoxController::prepare() {
    if (!std::exchange(didStart, true)) {
        gatherDots();
        currentPoints = std::max(0, MathfExtensions::parseInt(EconomyController::playerStringForKey(kMachineScoreKey)));
    }
    unlockPoints = MathfExtensions::parseInt(
        LootDropTableController::instance().dropChunkedLoot("mystery_box_unlock_amount_1.3", safesOpened()));
    AnimationHelper::playAfterDelay(this, 0.1f, [this] { paint(); });
}

/// Who won many boxes before safes were counted does not begin with the smallest goals again.
int MysteryBoxController::safesOpened() const {
    const int counted = EconomyController::playerIntForKey(counterKey);
    const int boxes = EconomyController::playerTotalMysteryBoxes();
    if (counted != 0 || boxes <= 5) return counted;
    const int guessed = boxes < 26 ? 5 : 13;
    EconomyController::setPlayerIntForKey(counterKey, guessed);
    return guessed;
}

std::string MysteryBoxController::labelText() const {
    return std::to_string(std::max(0, unlockPoints - currentPoints));
}

void MysteryBoxController::startMachine() {
    EconomyController::updateLastScore();
    const int score = EconomyController::playerScore(), total = saturatedSum(currentPoints, score);
    const int end = unlockPoints > 0 ? std::min(total, unlockPoints) : total;
    post("BounceUIScore");
    fill(currentPoints, end, unlockPoints, score, [this, remainder = total - end] { machineDidStop(remainder); });
}

void MysteryBoxController::machineDidStop(int remainder) {
    const GameController& game = *GameController::instance();
    if (game.shareControllerInstance) game.shareControllerInstance->shareFromHighScore = false;
    const bool isFull = unlockPoints > 0 && currentPoints == unlockPoints;
    EconomyController::setPlayerStringForKey(kMachineScoreKey, std::to_string(isFull ? remainder : currentPoints));
    if (!isFull) return game.menuController->showOffersFromMysteryMachine();
    ZDebug::Log("SET MYSTERY BOX STATE " + std::to_string(remainder));
    unlockSafe(remainder);
}

void MysteryBoxController::unlockSafe(int remainder) {
    EconomyController::incrementPlayerIntForKey(counterKey, 1);
    currentPoints = remainder;
    if (safe()) safe()->reserveCoins();
    const Ref<MenuController> menus = GameController::instance()->menuController;
    menus->suppressPanelNextMoveOut("PurpleBackdropTransparent");
    menus->showPanelWithName("MysteryBoxUnlockBanner");
    AnimationHelper::playAfterDelay(this, 0.15f, [menus] { menus->hidePanelWithName("MysteryBoxBanner"); });
    later("unlockSafeStep2", 2);
}

void MysteryBoxController::unlockSafeStep2() {
    MenuController& menus = *GameController::instance()->menuController;
    menus.hidePanelWithName("MysteryBoxUnlockBanner");
    menus.hidePanelWithName("PurpleBackdropTransparent");
    if (safe())
        safe()->showAndUnlockSafe();
    else
        menus.showOffersFromQuestGift();
}

Ref<QuestGiftDisplay> MysteryBoxController::safe() {
    if (!questSafe) questSafe = findComponent<QuestGiftDisplay>();
    return questSafe;
}

}  // namespace game
