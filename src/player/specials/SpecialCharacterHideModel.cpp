/*
 * Shows or hides the listed models by where the pilot is: below a PlayerController hideInFitout
 * decides, elsewhere hideInCarousel.
 */
#include "player/specials/SpecialCharacterHideModel.h"

#include "player/PlayerController.h"

namespace game {

COMPONENT(SpecialCharacterHideModel) {
    FIELD(modelsToHide);
    FIELD(hideInFitout);
    FIELD(hideInCarousel);
}

void SpecialCharacterHideModel::start() {
    isShipMount = object().parent() && object().parent()->componentAbove<PlayerController>();
    // Applied again here, since isShipMount is false until start has looked at the parents.
    enabled();
}

void SpecialCharacterHideModel::enabled() {
    for (const Ref<SceneObject>& model : modelsToHide) model->setActive(!(isShipMount ? hideInFitout : hideInCarousel));
}

}  // namespace game
