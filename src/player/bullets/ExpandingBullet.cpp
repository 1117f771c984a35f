/*
 * Starts a bullet's secondary movement when it is shot, sets its body at or near its local origin,
 * and grows it to full size over expandTime seconds of play.
 */
#include "player/bullets/ExpandingBullet.h"

#include "engine/core/Random.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(ExpandingBullet) {
    BASE(Bullet);
    FIELD(expandTime);
    FIELD(randomTweakageOfGeometry);
    FIELD(geoOffsetRandomness);
}

COMPONENT(ExpandingBulletChainsaw) { BASE(ExpandingBullet); }

void ExpandingBullet::bulletDidShoot() {
    static const Name activateSecondaryMovement("activateSecondaryMovement");
    bullet->send(activateSecondaryMovement, true);
    const auto within = [](float most) { return Random::range(-most, most); };
    const Vector3& most = geoOffsetRandomness;
    bullet->setLocalPosition(randomTweakageOfGeometry ? Vector3{within(most.x), within(most.y), within(most.z)}
                                                      : Vector3{});
    // With almost no time to grow in, the body keeps the scale it has.
    if (expandTime < 0.001f) return;

    // Goes from 0.01 at part 0 through 0.505 at one half to 1, so the scale is never zero.
    const auto grow = [this](float part) { bullet->setLocalScale(Vector3::one * (0.01f + 0.99f * clamp01(part))); };
    grow(0);
    changeInPlay(*this, expandTime, grow, [this] { bullet->setLocalScale(Vector3::one); });
}

void ExpandingBulletChainsaw::explode(const Ref<SceneObject>& hitObject) {
    Bullet::explode(hitObject);
    // Has to follow the base call, so that the body is active whatever that call did to it.
    bullet->setActive(true);
}

}  // namespace game
