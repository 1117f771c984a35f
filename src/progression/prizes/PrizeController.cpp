#include "progression/prizes/PrizeController.h"

namespace game {

COMPONENT(PrizeController) {
    FIELD(confettiCloudExplosion);
    FIELD(boxEplodeSoundEvent);
}

}  // namespace game
