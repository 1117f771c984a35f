/*
 * Registers the fields of GunshotKeyframe with the engine's record system.
 */
#include "player/GunshotKeyframe.h"

#include "player/Bullet.h"

namespace game {

RECORD(GunshotKeyframe) {
    FIELD(time);
    FIELD(yAngle);
    FIELD(shouldShoot);
    FIELD(bulletBlueprint);
}

}  // namespace game
