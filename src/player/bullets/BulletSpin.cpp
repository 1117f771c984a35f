#include "player/bullets/BulletSpin.h"

namespace game {

COMPONENT(BulletSpin) {}

}  // namespace game
