#include "player/bullets/ExplodingBullet.h"

#include "foundation/AnimationHelper.h"
#include "player/guns/AutoGun.h"

namespace game {

COMPONENT(ExplodingBullet) {
    BASE(ExpandingBullet);
    FIELD(guns);
}

void ExplodingBullet::explode(const Ref<SceneObject>& hitObject) {
    for (const Ref<AutoGun>& gun : guns) gun->shootOnce();
    AnimationHelper::playAfterDelay(this, 2, [this, hitObject] { explode(hitObject); });
    Bullet::explode(hitObject);
}

}  // namespace game
