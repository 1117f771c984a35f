/*
 * Plays the opening of a safe and gives out what it holds. The steps call each other by name after
 * a delay: the start or waiting animation leads to questGiftStageTwo, which draws the contents and
 * opens the door, and then to processQuestGift and startExplosionParticles. The saved count of
 * collected safes picks the place in the loot tables and goes up only when the reward is given. An
 * empty boost_ stands for coins throughout.
 */
#include "progression/rewards/QuestGiftDisplay.h"

#include "config/LootDropTableController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/Animation.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/rewards/CoinExplosionController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(QuestGiftDisplay) {
    BASE(GiftDisplay);
    FIELD_NAMING(chunkedLootTable, "loot table");
    FIELD_NAMING(chunkedLootTableCoinItem, "loot table");
    FIELD_NAMING(chunkedLootTableBoostItem, "loot table");
    FIELD(safeAnimaton);
    FIELD(safeModel);
    FIELD(coinsInside);
    FIELD(boostInside);
    FIELD(safeStartAnimation);
    FIELD(safeWaitAnimation);
    FIELD(safeEndAnimation);
    FIELD(timeTillFinalStageLaunch);
    ANSWER(leaveStage, self.putAway());
    MESSAGE(questGiftStageOne);
    MESSAGE(questGiftStageTwo);
    MESSAGE(processQuestGift);
    MESSAGE(startExplosionParticles);
}

namespace {
constexpr const char* kSafesCollectedKey = "questGiftsCollected";
}

void QuestGiftDisplay::created() {
    // Without a camera nothing is set up, as hide() needs one.
    if (!theCamera) return;
    coinExplosionController->setup();
    hide();
}

void QuestGiftDisplay::hide() {
    // The animation goes back to its first frame before the camera is switched off, so the safe is
    // closed again when next seen.
    poseAtStart(*safeAnimaton, safeStartAnimation);
    theCamera->object().setActive(false);
}

void QuestGiftDisplay::show() {
    // Comes first, because a hideAfterTime still waiting from an earlier reward would otherwise
    // switch the camera off during this opening.
    stopAll();
    theCamera->object().setActive(true);
    cameraBackground->setActive(true);
    safeModel->setLocalScale(Vector3::one);
    safeModel->setPosition(endpoint->position());
    poseAtStart(*safeAnimaton, safeStartAnimation);
}

void QuestGiftDisplay::playAnimationClip(const Ref<AnimationClip>& clip) { safeAnimaton->play(clip); }

// --- Opening

void QuestGiftDisplay::showAndUnlockSafe() {
    show();
    SoundController::playSoundEvent(freeGiftActivateEvent);
    playAnimationClip(safeStartAnimation);
    // The delay is the clip's own length, so another clip moves the next step along with it.
    later("questGiftStageTwo", safeStartAnimation->length());
}

void QuestGiftDisplay::putAway() {
    // These names must match the ones given to later(); a step missing here could still run after
    // the safe has gone.
    for (const char* step : {"questGiftStageTwo", "processQuestGift", "startExplosionParticles"}) cancelLater(step);
    // Drops contents that were drawn but not given. The saved count has not moved for them, so the
    // next safe draws again from the same place in the tables.
    isFilled_ = false;
    hide();
}

// Another way into the opening: it ends in the same questGiftStageTwo as showAndUnlockSafe, but
// does not call show() itself.
void QuestGiftDisplay::questGiftStageOne() {
    SoundController::playSoundEvent(freeGiftShakeEvent);
    playAnimationClip(safeWaitAnimation);
    later("questGiftStageTwo", safeWaitAnimation->length());
}

void QuestGiftDisplay::questGiftStageTwo() {
    SoundController::playSoundEvent(freeGiftExplodeEvent);
    // The contents are drawn before the door moves, because fill() also decides whether coins or a
    // boost are seen inside.
    fill();
    playAnimationClip(safeEndAnimation);
    // Counted from the start of the end animation, not from its end: with the default of 2.5
    // seconds the reward comes 2.5 seconds after the door begins to open.
    later("processQuestGift", timeTillFinalStageLaunch);
    later("startExplosionParticles", timeTillFinalStageLaunch);
}

void QuestGiftDisplay::startExplosionParticles() {
    firePartyParticles();
    hide();
}

// --- What it holds

void QuestGiftDisplay::fill() {
    // The count before this safe is added: the first safe draws with 0, the second with 1.
    const int collected = EconomyController::playerIntForKey(kSafesCollectedKey);
    ZDebug::Log("PROCESSQUESTGIFT collectionAmount = ", collected);
    const std::string type = LootDropTableController::instance().dropChunkedLoot(chunkedLootTable, collected);
    ZDebug::Log("PROCESSQUESTGIFT questRewardType = ", type);
    // An unknown type is only logged. It then counts as coins, since anything but "boost" leaves
    // boost_ empty.
    if (type != "coins" && type != "boost")
        ZDebug::LogError("PROCESSQUESTGIFT Failed to get a valid reward type from loot table '", chunkedLootTable, "'");
    // drawBoost may come back empty as well, so a safe drawn as a boost can still turn into coins,
    // and the right model shows inside.
    boost_ = type == "boost" ? drawBoost(collected) : "";
    if (coinsInside) coinsInside->setActive(boost_.empty());
    if (boostInside) boostInside->setActive(!boost_.empty());
    isFilled_ = true;
}

void QuestGiftDisplay::processQuestGift() {
    // Draws here only if the door step has not done so. Clearing the flag afterwards makes the
    // next safe draw anew instead of repeating this one.
    if (!isFilled_) fill();
    isFilled_ = false;
    const int collected = EconomyController::playerIntForKey(kSafesCollectedKey);
    // First: no save may hold what was in the safe without this.
    EconomyController::setPlayerIntForKey(kSafesCollectedKey, collected + 1);
    // Listeners already find the raised count in the save, but the reward itself has not been
    // handed out yet.
    post("QuestGiftWasCollectedNotification");
    if (boost_.empty())
        coinReward(collected);
    else
        GameController::instance()->questGiftHasUnlockedBoost(boost_);
    ZDebug::Log("PROCESSQUESTGIFT collectionAmount = ", collected + 1);
}

void QuestGiftDisplay::coinReward(int collectionAmount) {
    // Uses the count from before the raise, the same one that fill() drew the type with.
    const int amount = drawAmount(chunkedLootTableCoinItem, collectionAmount);
    EconomyController::promiseCoins(amount);
    ZDebug::Log("PROCESSQUESTGIFT amount = ", amount);
    GameController& game = *GameController::instance();
    game.showPanelWithName("CoinsPanel");
    game.questGiftHasEarntCoins(amount);
    game.menuController->showFreeGiftMoneyBanner(amount);
    onlyExplodeCoinsForAdReward(amount);
}

/// Empty when there is none that the player lacks.
std::string QuestGiftDisplay::drawBoost(int collectionAmount) const {
    const std::string boost =
        LootDropTableController::instance().dropChunkedLoot(chunkedLootTableBoostItem, collectionAmount);
    // Both an empty answer and the word "none" mean that the table gave no boost; either is logged
    // as an error.
    if (boost.empty() || boost == "none") {
        ZDebug::LogError("PROCESSQUESTGIFT Failed to get a boost reward from loot table '", chunkedLootTableBoostItem,
                         "'");
        return {};
    }
    ZDebug::Log("PROCESSQUESTGIFT boostReward = ", boost);
    // A boost the player already owns is no error: it becomes an empty string, and the safe pays
    // coins instead.
    return EconomyController::itemIsUnlocked(boost) ? std::string() : boost;
}

void QuestGiftDisplay::onlyExplodeCoinsForAdReward(int valueToGive) {
    SoundController::playSoundEvent(SoundEventType::freeGiftExplodeEvent);
    // The wallet flag is false because the coins were promised before the burst.
    explodeCoins(valueToGive, false);
    coinExplosionController->award(valueToGive);
    run(hideAfterTime(4));
}

void QuestGiftDisplay::explodeCoins(int amount, bool shouldIncrementWallet) {
    coinExplosionController->explodeCoins(amount, shouldIncrementWallet, false);
}

Routine QuestGiftDisplay::hideAfterTime(float time) {
    co_await seconds(time);
    hide();
    coinExplosionController->enableParent(false);
}

}  // namespace game
