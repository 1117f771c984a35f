#pragma once
#include "progression/rewards/GiftDisplay.h"

namespace game {

/// The present that the player may open every so often. Without the box it shows other coins that he is given.
class FreeGiftDisplay : public GiftDisplay {
public:
    std::string chunkedLootTable = "free_gift_amount";
    float resetScale = 1;
    Ref<SceneObject> giftBox;
    Ref<Animation> freeGiftAnimation;
    Ref<AnimationClip> freeGiftBoxStart, freeGiftBoxFinished;
    SoundEventType freeGiftExpandEvent = SoundEventType::none;
    int amount = 0;  // of the gift that is being opened

    void created() override;

    void hide();
    /// With the box and its buttons, or only the stage for coins.
    void show(bool activateMenuController);
    void playAnimationClip(const Ref<AnimationClip>& clip);
    void activateFreeGift();
    void freeGiftStageOne();
    void freeGiftStageTwo();
    void freeGiftStageThree();
    void startExplosionParticles() { firePartyParticles(); }
    /// Every gift bursts alike, whatever it is worth.
    void explodeCoins(bool shouldIncrementWallet);
    /// The coins have been promised.
    void onlyExplodeCoinsForAdReward(int valueToGive);
    Routine hideAfterTime(float time);

private:
    int drawGift() const;
};

}  // namespace game
