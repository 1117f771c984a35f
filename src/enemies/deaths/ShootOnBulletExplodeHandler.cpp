#include "enemies/deaths/ShootOnBulletExplodeHandler.h"

#include "player/guns/AutoGun.h"

namespace game {

COMPONENT(ShootOnBulletExplodeHandler) {
    FIELD(guns);
    MESSAGE(bulletDidExplode);
}

void ShootOnBulletExplodeHandler::bulletDidExplode() {
    for (const Ref<AutoGun>& gun : guns) gun->shootOnce();
}

}  // namespace game
