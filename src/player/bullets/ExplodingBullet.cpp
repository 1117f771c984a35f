/*
 * Fires each of its guns once per explosion and books the next explosion, with the same hit
 * object, two seconds of play later.
 */
#include "player/bullets/ExplodingBullet.h"

#include "gameflow/PlayTime.h"
#include "player/guns/AutoGun.h"

namespace game {

COMPONENT(ExplodingBullet) {
    BASE(ExpandingBullet);
    FIELD(guns);
}

void ExplodingBullet::explode(const Ref<SceneObject>& hitObject) {
    for (const Ref<AutoGun>& gun : guns) gun->shootOnce();
    afterPlay(*this, 2, [this, hitObject] { explode(hitObject); });
    Bullet::explode(hitObject);
}

}  // namespace game
