#include "player/BulletSpin.h"

namespace game {

COMPONENT(BulletSpin) {}

}  // namespace game
