#include "screens/carousel/CharacterSelectionController.h"

#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(CharacterSelectionController) {
    BASE(VendingItemController);
    FIELD(goldPiggyHeadBlueprint);
    FIELD(defaultItemKey);
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

void CharacterSelectionController::bootstrap() {
    NotificationServer::instance().addObserver(*this, "CharacterHeadShouldUpdate",
                                               &CharacterSelectionController::characterHeadShouldUpdate);
}

void CharacterSelectionController::bootstrapDidComplete() {
    if (EconomyController::playerStringForKey("character selected").empty())
        EconomyController::setPlayerStringForKey("character selected", defaultItemKey);
    AnimationHelper::playOnNextFrame(this, [] { post("spaceOutCharacterHeadBuildingDidComplete"); });
}

bool CharacterSelectionController::idIsValid(const std::string& id) const {
    const Ref<SpecialCharacterController> roster = SpecialCharacterController::instance();
    return lowered(id) == "goodguy_random" || (roster && roster->characterIsEnabled(id));
}

void CharacterSelectionController::characterHeadShouldUpdate() {
    const Ref<GameController> game = GameController::instance();
    const std::string key = lowered(game->currentCharacterKey);
    if (key == headKey_ || key.empty()) return;
    headKey_ = key;
    PlayerController& ship = *game->player;
    post("PlayerHeadWillChangeNotification", key);
    if (head_) ObjectFactory::instance()->returnPooledObject(head_);
    head_ = ObjectFactory::instance()->pooledObject(replaced(key, "_gold", ""));
    ship.usingGoldPilot = key.ends_with("_gold");
    if (head_) {
        head_->setParent(ship.headMount, false);
        head_->setLocalPosition({});
        head_->setLocalRotation({});
        ship.swapper = head_->component<ModelSwapAnimation>();
    }
    SpecialCharacterController::instance()->characterDidChange(key);
    ship.resetHead();
    ship.SetGoldSparkles(ship.usingGoldPilot);
}

}  // namespace game
