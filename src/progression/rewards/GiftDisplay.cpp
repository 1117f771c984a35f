/*
 * Gives the gift stages their common tools: a clip held ready at its first pose, an amount drawn
 * from a loot table, and particles borrowed from the prize machine.
 */
#include "progression/rewards/GiftDisplay.h"

#include <algorithm>

#include "config/LootDropTableController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/Animation.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "progression/prizes/PrizeController.h"
#include "progression/rewards/CoinExplosionController.h"

namespace game {

COMPONENT(GiftDisplay) {
    FIELD(theCamera);
    FIELD(cameraBackground);
    FIELD(endpoint);
    FIELD(coinExplosionController);
    FIELD(freeGiftActivateEvent);
    FIELD(freeGiftShakeEvent);
    FIELD(freeGiftExplodeEvent);
}

// The clip is started first, so that the pose at time 0 is taken from it and not from the one
// before.
void GiftDisplay::poseAtStart(Animation& animation, const Ref<AnimationClip>& clip) {
    animation.play(clip);
    animation.showPose(0);
}

int GiftDisplay::drawAmount(const std::string& table, int giftsCollected) {
    const std::string& drawn = LootDropTableController::instance().dropChunkedLoot(table, giftsCollected);
    // The table yields text. A negative number becomes 0, so a gift can't take coins away.
    return std::max(0, MathfExtensions::parseInt(drawn));
}

bool GiftDisplay::firePartyParticles() {
    const Ref<PrizeController> machine = *PrizeController::coinMachine;
    if (machine)
        machine->startExplosionParticles();
    else
        ZDebug::LogError("Prizes can't be found");
    return machine;
}

}  // namespace game
