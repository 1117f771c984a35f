#pragma once
#include <vector>

#include "player/bullets/TimedBullet.h"

namespace game {

/// Falls on a point that is marked beforehand. The bomb itself hurts nobody: its explosion does.
class BulletDrYesBomb : public TimedBullet {
public:
    Ref<SceneObject> targetPos;                        // where it will land; none is its own place
    std::vector<Ref<SceneObject>> explosionTemplates;  // one of them, by chance

    void bulletDidShoot() override;
    void disabled() override { removeMarker(); }

private:
    Routine fall(Vector3 target);
    Routine mark(Vector3 target);
    void removeMarker();
    void blowUpAt(const Vector3& target);

    Ref<ActorThatPools> targetReticalPoolBehaviour;
};

}  // namespace game
