#include "progression/rewards/FreeGiftDisplay.h"

#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(FreeGiftDisplay) {
    FIELD(coinExplosion);
    FIELD(freeGiftExplodeEvent);
}

void FreeGiftDisplay::onlyExplodeCoinsForAdReward(int valueToGive) {
    EconomyController::incrementWallet(valueToGive);
    EconomyController::save();
    coinExplosion.explode(freeGiftExplodeEvent, 3);
    const Ref<MenuController> menus = GameController::instance()->menuController;
    menus->showFreeGiftMoneyBanner(valueToGive);
    AnimationHelper::playAfterDelay(this, 2, [menus] { menus->hidePanelWithName("FreeGiftMoney"); });
}

}  // namespace game
