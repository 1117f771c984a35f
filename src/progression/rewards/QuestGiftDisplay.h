#pragma once
#include <string>

#include "progression/rewards/GiftDisplay.h"

namespace game {

/// The safe that opens when the score machine is full. It holds coins or a boost.
class QuestGiftDisplay : public GiftDisplay {
public:
    std::string chunkedLootTable = "quest_gift_type";
    std::string chunkedLootTableCoinItem = "quest_gift_coin_amount";
    std::string chunkedLootTableBoostItem = "quest_gift_boost_item";
    Ref<Animation> safeAnimaton;
    Ref<SceneObject> safeModel;
    Ref<SceneObject> coinsInside, boostInside;  // what is seen when the door opens
    Ref<AnimationClip> safeStartAnimation, safeWaitAnimation, safeEndAnimation;
    float timeTillFinalStageLaunch = 2.5f;  // seconds

    void created() override;

    void hide();
    void show();
    void playAnimationClip(const Ref<AnimationClip>& clip);
    void showAndUnlockSafe();
    /// Takes the safe away, unopened if it was still on its way.
    void putAway();
    /// A rattle before the safe opens, for scenes that want one.
    void questGiftStageOne();
    void questGiftStageTwo();
    void processQuestGift();
    void coinReward(int collectionAmount);
    /// The coins have been promised.
    void onlyExplodeCoinsForAdReward(int valueToGive);
    void startExplosionParticles();
    void explodeCoins(int amount, bool shouldIncrementWallet);
    Routine hideAfterTime(float time);

private:
    void fill();
    std::string drawBoost(int collectionAmount) const;

    std::string boost_;  // what the safe holds; empty for coins
    bool isFilled_ = false;
};

}  // namespace game
