#pragma once
#include "engine/core/Component.h"
#include "world/cameras/ViewFit.h"

namespace engine {
class Camera;
}

namespace game {

/// Sets the game camera's distance for the screen and the player's choice, and shakes it.
class CameraAnimator : public Component {
public:
    float camShakeDuration = 1, camShakeDistance = 1;  // seconds, units
    float camSmallShakeDuration = 1, camSmallShakeDistance = 1;
    float widescreenFOV = 22.5f;
    float playfieldHeight = 1;
    float proModeDistance = -5, narrowPhoneDistance = -6, widescreenDistance = -1.5f;  // along the view
    bool continuousUpdate = false;
    bool canShake = true;  // the player may have switched it off

    void bootstrap();
    void bootstrapDidComplete();
    void update() override;

    /// Its local place when nothing shakes it.
    const Vector3& restingPlace() const { return startingPosition; }

private:
    void preferencesChanged();
    void proModeDidChange();
    void screenDidChange();
    void checkNarrowPhone();
    void UpdateFOV();
    void bigShake() { shake(camShakeDuration, camShakeDistance); }
    void smallShake() { shake(camSmallShakeDuration, camSmallShakeDistance); }
    void shake(float duration, float distance);
    Routine shaking(float duration, float distance);

    bool isShaking = false, bootstrapped = false;
    Vector3 startingPosition, cacheStartingPosition, offsetVector;
    Ref<Camera> cam;
    float lastFOV = 0;
    ViewFit fit_;
};

}  // namespace game
