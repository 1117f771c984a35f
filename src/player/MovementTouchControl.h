#pragma once
#include <optional>

#include "enemies/movers/Movement.h"
#include "world/sound/SoundEventType.h"

namespace game {

class AudioSourceController;
class ControllerSupportManager;
class PlayerController;
class SaturnMissiles;
class SpecialCharacterController;
class TouchEventCollector;

/// Steers the ship: after the finger, by keys or by a stick. A finger that stays up charges the missiles.
class MovementTouchControl : public Movement {
public:
    float zSpeed = 1;
    Ref<SceneObject> playerHome, fitoutHome, bonusHome, fitoutHomeExit;
    Ref<SceneObject> playerGeometryMount;
    Vector3 fitoutRotation;
    // How far ahead of the finger the ship flies: at the lower edge of the screen, and how much more at the upper one.
    float fingerOffsetBase = 0.5f, fingerOffsetAdjust = 1.5f;
    float mouseOffsetBase = 0.5f, mouseOffsetAdjust = 1.5f;
    float stickSensitivity = 1;
    Curve stickPowerCurve = Curve::linear(0, 0, 1, 1);
    float keyboardAcceleration = 0.02f, keyboardMaxSpeed = 0.2f;
    float screenVsPlayfieldMotion = 0;
    float distanceFromHomeCutoff = 6;
    float minimumUptimeToShoot = 2, uptimePerMissile = 0.5f;
    float missileFastChargeMultiplier = 2;
    Ref<SaturnMissiles> fingerUpGun;
    Curve cameraShakeOnFingerUp;
    SoundEventType chargeUpSound = SoundEventType::chargeUpLoop, chargeStartSound = SoundEventType::chargeUpStart;

    void initializeMover() override;
    void updateWhileAlive() override;

    void touchDown();
    void touchUp();
    /// A touched point on the play plane, and where it is in the view.
    void moveToPosition(const Vector3& position, const Vector3& viewportPosition);
    /// By a finger, the mouse, keys or a controller.
    bool isSteered() const;
    void dailyMissionStart();
    void movePlayerToFitout();
    void playerDied();

    bool relativeControlMode = false;  // the ship keeps its distance to the finger
    bool fingerDown = false;
    float fingerUptime = 0;  // seconds: the charge
    bool ignoreInput = false;
    bool playerIsUnbreakable = false;
    bool playerIsAtFitout = false;
    Vector3 instantaneousVelocity;  // the way of this frame
    Vector3 destinationPosition;    // where the ship is asked to go

private:
    void gameClearNotification();
    void firstPlayerInputNotification();
    void movePlayerToGamePlay();
    void bonusRoundStart();
    void continueShouldStart() { bonusRoundStart(); }
    void tutorialRoundStart() { dailyMissionStart(); }
    void controlPrefsDidChange();
    void pauseGame();
    void unpauseGame();
    void cameraPositionWasChanged();

    /// Not in the hangar and not in a pause.
    bool obeys() const;
    void followFinger();
    void glideToDestination();
    void steer(ControllerSupportManager& controls);
    /// The nearest place that the ship may have.
    Vector3 filterPlayerPosition(const Vector3& point) const;
    float fitoutOffset();

    void charge();
    int missilesCharged() const;
    void releaseCharge();
    void shootFingerUpGun();
    void restCamera();
    void startChargeSounds();
    void stopChargeSounds();

    Vector2 keyboardCurrVelocity;
    Vector3 relativeModeOffset;
    Ref<SpecialCharacterController> specials;
    Ref<PlayerController> thePlayer;
    Ref<TouchEventCollector> touchCollector;
    Ref<AudioSourceController> chargeSource, chargeStartSource;
    RoutineHandle startChargeLoopRoutine;
    bool calculateRelativeOffset = false;
    bool shakeNeedsPrep = true;
    bool cameraTrembles = true;  // as the player likes it
    Vector2 adjustedInputVector;
    Vector3 cameraOriginalPosition;
    float playfieldCamDistAtViewportBottom = 0;
};

}  // namespace game
