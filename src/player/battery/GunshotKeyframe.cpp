/*
 * Registers the four fields of a pattern's shot under their own names.
 */
#include "player/battery/GunshotKeyframe.h"

#include "player/bullets/Bullet.h"

namespace game {

RECORD(GunshotKeyframe) {
    FIELD(time);
    FIELD(yAngle);
    FIELD(shouldShoot);
    FIELD(bulletBlueprint);
}

}  // namespace game
