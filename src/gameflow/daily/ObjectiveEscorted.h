#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

class MovementTransformFollower;
class VJPulsate;

/// Follows the ship and earns a point for each second. A hit takes its shield; another, before that is back, ends it.
class ObjectiveEscorted : public Component {
public:
    float shieldRegenerateTime = 1;         // seconds
    float shieldLossGracePeriod = 0.3333f;  // seconds in which nothing hits it after that
    Ref<SceneObject> shieldVisuals;
    Ref<VJPulsate> shieldGenerateAnim;
    Ref<SceneObject> geometry;
    std::vector<Ref<SceneObject>> explosionTemplates;
    Ref<ParticleSystem> ShieldPop;

    void created() override;
    void start() override;
    void update() override;
    void contactBegan(Collider& other) override;

    void follow(const Ref<SceneObject>& mount);

private:
    bool isHurtBy(const SceneObject& other) const;
    void setShield(bool up);
    void explodeMe();

    Ref<MovementTransformFollower> mover;
    float elapsed = 0;  // seconds that are not yet a point
    float shieldRegenerateElapsed = 0;
    double gracePeriodEndTime = -1;
    bool shieldActive = true;
};

}  // namespace game
