#include "gameflow/GameController.h"

namespace game {

COMPONENT(GameController) {
    FIELD(powerups);
    FIELD(autoPlayer);
    FIELD(specials);
    FIELD(buildTimeConfigObject);
    FIELD(menuController);
    FIELD(prizes);
    FIELD(bootstrapObjects);
    FIELD(logoMover);
    FIELD(shareControllerBlueprint);
    FIELD(playerTarget);
    FIELD(player);
    FIELD(gameUIRect);
    FIELD(interfacePanels);
    FIELD(enemyContainer);
    FIELD(bossAnchor);
    FIELD(walletAnchor);
    FIELD(objectiveCounterAnchor);
    FIELD(enemyColliderWaypointAnchor);
    FIELD(upperCullingTransform);
    FIELD(lowerCullingTransform);
    FIELD(rightCullingTransform);
    FIELD(leftCullingTransform);
    FIELD(mainCamera);
    FIELD(slotItemController);
    FIELD(freeGiftDisplay);
    FIELD(terrain);
    FIELD(playlist);
    FIELD(upgradeController);
    FIELD(timeScaleCountType);
    FIELD(countVsTimeScale);
    FIELD(playerContinueSoundEvent);
    FIELD(canShootBackstop);
    FIELD(debugBoot);
}

}  // namespace game
