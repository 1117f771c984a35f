#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

class AutoGun;
class ModelSwapAnimation;
class MovementTransformFollower;

/// A small plane that flies beside the ship for a while and fires with it. What stands on its object hears
/// "startWingman" when it arrives and "endWingman" when it turns to leave.
class Wingman : public Component {
public:
    std::string statusBannerKey;  // the text that greets it, if any
    Ref<ModelSwapAnimation> swapper;
    Ref<AutoGun> gun, gun2;
    bool gunsAlwaysFire = false;  // also while the player rests
    std::vector<Ref<ParticleSystem>> muzzleSystems;

    void created() override;
    void start() override;

    void arrive();
    void activateGuns(bool shoots);
    virtual void activateMuzzles(bool active);
    /// Leaves in a straight line, within a second.
    void moveOutToPosition(const Vector3& position, bool destroyThere);

    bool wingmanActive = false;  // false while the wingman leaves
    float timeToLive = 0;        // seconds left in its slot
    Ref<MovementTransformFollower> mover;

private:
    void switchGuns(bool shoots);
};

}  // namespace game
