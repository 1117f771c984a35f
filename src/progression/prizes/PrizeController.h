#pragma once
#include <string>
#include <vector>

#include "engine/core/PerRun.h"
#include "foundation/AnimationHelper.h"
#include "progression/prizes/PartyParticles.h"

namespace engine {
class BoxCollider;
class Button;
class Label;
}  // namespace engine

namespace game {

class BackgroundTileAnimator;
class CoinReturnTapController;
class ModelSwapAnimation;
class NotEnoughCurrencyPanel;
class PrizeMachineTapController;

/// A claw machine. The player pays, the claw swings over a pile of boxes and drops, and the box that it lifts bursts.
/// The carousel draws the pilot who was in it. Its sources: PrizeController.cpp (the screen),
/// PrizeControllerPaying.cpp, PrizeControllerClaw.cpp and PrizeControllerPreviews.cpp.
class PrizeController : public Component {
public:
    static inline PerRun<Ref<PrizeController>> coinMachine, goldenTicketMachine;
    static inline PerRun<bool> visitedPrizesFromCarousel;  // so the way back leads there

    bool isGoldenTicketMachine = false;
    Ref<Camera> prizeCamera;
    Ref<SceneObject> prizeContainer, boxesContainer;  // the machine, and the pile in it
    Ref<BackgroundTileAnimator> background;
    std::vector<PartyParticles> partyExplosions;  // used in turn
    PartyParticles confettiCloudExplosion;
    Ref<ModelSwapAnimation> clawAnimator;  // shut, open
    Ref<ModelSwapAnimation> buttonAnimator;
    Ref<Label> mysteryBoxPurchasePrice, choicePurchasePrice;
    Ref<Button> choiceButton;
    Ref<Button> newPilotButton;  // promises a pilot whom the player has not got
    Ref<SceneObject> claw;
    Vector3 clawMax, clawMin;    // its place at the top and in the pile
    float clawXOffset = 0.04f;   // how far it swings to each side
    Ref<SceneObject> boxHolder;  // the box that it brings up
    Ref<SceneObject> boxResetPosition, boxExplosionPosition;
    Ref<SceneObject> machineChoicePosition;  // where it stands beside the other machine
    float choiceMovementDuration = 0.5f;     // seconds
    Ref<SceneObject> choiceMoveTransform, machineScaler;
    float machineResetScale = 1, machineExplosionScale = 1;
    Ref<BoxCollider> pickedCollider;  // with which the claw pushes the boxes
    SoundEventType moveSoundEvent = SoundEventType::none, moveDownSoundEvent = SoundEventType::none;
    SoundEventType clickSoundEvent = SoundEventType::none, activateSoundEvent = SoundEventType::none;
    SoundEventType boxExpandSoundEvent = SoundEventType::none, boxEplodeSoundEvent = SoundEventType::none;
    Ref<CoinReturnTapController> coinReturn;
    Ref<PrizeMachineTapController> tapControl;
    Ref<NotEnoughCurrencyPanel> currencyErrorPanel;
    Ref<NotEnoughCurrencyPanel> currencyErrorAdPanel;  // offers the missing coins for a video

    bool processingPurchase = false;  // from the payment to the prize

    void created() override;
    void start() override;

    // --- The ways to it differ in their way back
    void winAPrizeWasPressed() { showWithPanels("WinAPrizeBackButton"); }
    void winAPrizeWasPressedFromFitout() { showWithPanels("WinAPrizeBackButtonToFitout"); }
    void showForPurchaseFromVendingList();
    void prizeBackButtonPressed();
    void showPrizes();
    void hidePrizes();
    void showStage(bool shown);
    void UpdatePriceLabels();
    bool hasPrizes() const;
    bool playerHasAllPrizes() const;
    /// The gold pilots whom tickets usually buy are new ones. Whoever has them all can still draw one again.
    bool sellsOnlyDuplicates() const { return isGoldenTicketMachine && playerHasAllPrizes(); }

    // --- Beside the other machine
    void WaitForChoice();
    void StopWaiting();
    void MoveToNormalPosition(AnimationHelper::Completion completion);
    void AutoPick();

    // --- A play
    /// What a tap on the machine buys.
    void buyUsualPlay();
    void purchaseMysteryBoxPressed();
    void videoMysteryBoxPressed();
    /// Without payment; the second also without the claw.
    void showAndUnlockMysteryBox();
    void fakeUnlock();
    /// Does nothing unless the claw is swinging.
    void activateClawDownMovement();
    /// The end of a play: the prize is announced.
    void unlockStep4();

    // --- What the coin machine lends to other screens
    void startExplosionParticles();
    void startConfettiCloud() { confettiCloudExplosion.explode(boxEplodeSoundEvent, 3.25f); }
    void showSecretUnlock(const std::string& pilotId);
    void showNewUnlock();

    // --- Poses, for those who build a machine
    void showInEditor();
    void showMysteryBoxInEditor();
    void hideInEditor();
    void moveToLeftSide() { claw->setLocalPosition(clawTop(-clawXOffset)); }
    void moveToCenter() { claw->setLocalPosition(clawMax); }
    void moveToRightSide() { claw->setLocalPosition(clawTop(clawXOffset)); }
    void moveToDownCenter() { claw->setLocalPosition(clawMin); }
    void machineToEnd() { machineScaler->setLocalScale(Vector3::one * machineExplosionScale); }
    void boxToEnd();

private:
    void showWithPanels(const char* backPanel);
    void showPrizesForAutoPick();
    void showMachine();
    void showBuyButtons();
    void reset();
    void machineReset();
    void boxReset();
    void report(const char* what) const;

    bool& specialPlayIsWanted() const;
    const char* priceKey(bool special) const;
    int price(bool special) const;
    void learnFirstPrices();
    /// Prices grow with the number of pilots that the player has won.
    void raisePrices();
    void refuse(int cost);
    void pay(int cost, bool special);
    const char* owedKey() const { return isGoldenTicketMachine ? "prize_tickets_paid" : "prize_coins_paid"; }
    void giveBackLostPayment();
    void beginPlay();
    void payForDuplicate(int plays);
    void showDuplicateReward(int amount);

    Vector3 clawTop(float x) const { return {x, clawMax.y, clawMax.z}; }
    void pickAndUnlock();
    Routine moveLeftAndRight();
    Routine moveClaw(Vector3 to, AnimationCurveType curve);
    void clickClaw();
    Routine grabPrize();
    Routine showMysteryBoxExplode();
    void unlockStep3();

    int firstPrices_[2] = {};  // of the usual and of the special play
    int playsAtOnce_ = 1;      // more when all pilots are won, and only their consolations are left to win
    Vector3 choicePosition, displayPosition;
    std::size_t partyBombIndex = 0;
    bool clawIsActivated = true;  // the claw has dropped, or no play has begun
    RoutineHandle choiceMove_;
};

}  // namespace game
