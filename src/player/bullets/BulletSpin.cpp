#include "player/bullets/BulletSpin.h"

#include "world/effects/ForWeeks.h"

namespace game {

COMPONENT(BulletSpin) {}

void BulletSpin::update() { turnFurther(object(), Quaternion::euler(0, 0, 90)); }

}  // namespace game
