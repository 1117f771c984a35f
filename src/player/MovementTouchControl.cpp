/*
 * Turns finger, mouse, keys and stick into the ship's movement, and charges missiles while nothing
 * fires. Touches set destinationPosition, which updateWhileAlive follows for a finger and steer
 * shifts for keys and stick. While fire rests, fingerUptime grows and the camera may tremble; the
 * next shot spends that time through fingerUpGun. Notifications carry the ship between hangar and
 * flight, and ignoreInput and the pause hold back the frame's work. initializeMover has to run
 * first, because it finds the player and the home places.
 */
#include "player/MovementTouchControl.h"

#include "config/EnvironmentController.h"
#include "engine/core/Random.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/physics/Physics.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/PlayerController.h"
#include "player/guns/SaturnMissiles.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/DeviceIsTouched.h"
#include "ui/input/TouchEventCollector.h"
#include "world/cameras/CameraAnimator.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(MovementTouchControl) {
    BASE(Movement);
    FIELD(zSpeed);
    FIELD(playerHome);
    FIELD(fitoutHome);
    FIELD(bonusHome);
    FIELD(fitoutHomeExit);
    FIELD(playerGeometryMount);
    FIELD(fitoutRotation);
    FIELD(fingerOffsetBase);
    FIELD(fingerOffsetAdjust);
    FIELD(mouseOffsetBase);
    FIELD(mouseOffsetAdjust);
    FIELD(stickSensitivity);
    FIELD(stickPowerCurve);
    FIELD(keyboardAcceleration);
    FIELD(keyboardMaxSpeed);
    FIELD(screenVsPlayfieldMotion);
    FIELD(distanceFromHomeCutoff);
    FIELD(minimumUptimeToShoot);
    FIELD(uptimePerMissile);
    FIELD(missileFastChargeMultiplier);
    FIELD(fingerUpGun);
    FIELD(cameraShakeOnFingerUp);
    FIELD(chargeUpSound);
    FIELD(chargeStartSound);
}

// --- Start

void MovementTouchControl::initializeMover() {
    const World& world = World::current();
    // A place that is already set stays; the tag only fills an empty one.
    const auto home = [&](Ref<SceneObject>& place, const char* tag) {
        if (!place) place = world.withTag(tag);
    };
    home(playerHome, "playerHome");
    home(fitoutHome, "fitoutHome");
    home(bonusHome, "bonusHome");
    home(fitoutHomeExit, "fitoutExit");
    thePlayer = object().component<PlayerController>();
    touchCollector = findComponent<TouchEventCollector>();
    ZDebug::Log("initializeMover CAN UPDATE FALSE!!!!!!");
    canUpdate = false;

    NotificationServer& server = NotificationServer::instance();
    const auto observe = [&](const char* name, void (MovementTouchControl::*method)()) {
        server.addObserver(*this, name, method);
    };
    observe("GameShouldClearNotification", &MovementTouchControl::gameClearNotification);
    observe("FirstPlayerInputNotification", &MovementTouchControl::firstPlayerInputNotification);
    observe("BonusRoundWillStartNotification", &MovementTouchControl::bonusRoundStart);
    observe("ContinueWillStartNotification", &MovementTouchControl::continueShouldStart);
    observe("TutorialWillStartNotification", &MovementTouchControl::tutorialRoundStart);
    observe("ControlStylePreferencesDidChangeNotification", &MovementTouchControl::controlPrefsDidChange);
    observe("PlayerShouldMoveToFitoutPosition", &MovementTouchControl::movePlayerToFitout);
    observe("PauseGameNotification", &MovementTouchControl::pauseGame);
    observe("UnpauseGameNotification", &MovementTouchControl::unpauseGame);
    observe("CameraPositionWasChanged", &MovementTouchControl::cameraPositionWasChanged);
    // The notifications tell only of later changes, so both handlers run once here for the present
    // state.
    controlPrefsDidChange();
    cameraPositionWasChanged();
}

void MovementTouchControl::controlPrefsDidChange() {
    // A missing preference counts as 1, which means direct control; any other value means relative
    // control.
    relativeControlMode = preferences().getInt("DirectControl", 1) != 1;
}

void MovementTouchControl::cameraPositionWasChanged() {
    shakeNeedsPrep = true;  // a charge must not pull it back to where it was
    const Ref<Camera> camera = Camera::main();
    if (!camera || !touchCollector) return;
    // Measures how far the playfield lies from the camera along the ray through the bottom middle
    // of the view. steer uses this distance; if the ray hits nothing, the last one stays.
    const auto hit = World::current().get<Physics>().nearest(
        camera->viewportRay({0.5f, 0}), touchCollector->raycastDistance, touchCollector->playerInputMask);
    if (hit) playfieldCamDistAtViewportBottom = hit->distance;
}

// --- Every frame

bool MovementTouchControl::obeys() const { return !ignoreInput && !GameController::instance()->gameIsPaused; }

void MovementTouchControl::updateWhileAlive() {
    if (!obeys()) return;
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    const bool fires = fingerDown || (controls && controls->fireIsPressed());
    // This runs on each firing frame, but the first one sets fingerUptime to 0, so the next ones
    // shoot nothing as long as minimumUptimeToShoot isn't negative.
    if (fires && thePlayer->chargeUpEnabled) releaseCharge();
    if (fingerDown) followFinger();
    if (!fires) charge();
    if (controls && !deviceIsTouched()) steer(*controls);
}

// Tells whether the player gives any input, even while the ship doesn't obey it.
bool MovementTouchControl::isSteered() const {
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    return fingerDown || (controls && (controls->fireIsPressed() || controls->PlayerActions->Fly.value() != Vector2()));
}

void MovementTouchControl::followFinger() {
    if (!relativeControlMode) return glideToDestination();
    if (calculateRelativeOffset) return void(instantaneousVelocity = {});  // it has not yet shown where it is
    // In relative mode the ship goes straight to its destination without gliding. The velocity is
    // the way covered in this frame, not per second.
    instantaneousVelocity = destinationPosition - object().position();
    object().setPosition(filterPlayerPosition(destinationPosition));
}

void MovementTouchControl::glideToDestination() {
    const Vector3 here = object().position();
    // Each frame closes a share of the gap: speed 10 at 0.02 seconds covers a fifth of it. The
    // clamp keeps a long frame from overshooting, and the height is taken over at once.
    const Vector3 next{here.x + (destinationPosition.x - here.x) * clamp01(speed * Time::delta), destinationPosition.y,
                       here.z + (destinationPosition.z - here.z) * clamp01(zSpeed * Time::delta)};
    instantaneousVelocity = next - here;
    object().setPosition(next);
}

void MovementTouchControl::steer(ControllerSupportManager& controls) {
    const float sensitivity = EconomyController::playerFloatForKey("controllerSensitivity", 1);
    Vector2 way = controls.PlayerActions->Fly.value();
    if (controls.LastInputType != InputType::Controller || controls.lastFlyWasDiscrete) {
        // Two keys together would give (1, 1), of length 1.41; cut to 1, a diagonal is no faster
        // than a straight line.
        if (way.length() > 1) way = way.normalized();
        const Vector2 target = way * (keyboardMaxSpeed * sensitivity), gap = target - keyboardCurrVelocity;
        const float step = keyboardAcceleration * 60 * Time::delta;  // the acceleration is meant for 60 frames a second
        // When the gap is smaller than a step, the velocity lands on the target instead of
        // swinging around it. This also covers a gap of zero, which has no direction to normalize.
        const bool arrives = step < 0 || gap.length() <= step;
        keyboardCurrVelocity = arrives ? target : keyboardCurrVelocity + gap.normalized() * step;
        adjustedInputVector = keyboardCurrVelocity * Time::delta;
    } else {
        // The curve reshapes only how far the stick is pushed; the direction stays.
        if (way != Vector2()) way = way.normalized() * stickPowerCurve(way.length());
        adjustedInputVector = way * (stickSensitivity * Time::delta * sensitivity);
    }
    // Leaving only here lets keyboardCurrVelocity keep adapting while mouse or touch leads, so no
    // old speed waits for the next key.
    if (controls.LastInputType == InputType::MouseOrTouch) return;

    // The same input is read in two ways, as a step along the playfield's x and z and as a step
    // along the camera's own x and y. screenVsPlayfieldMotion blends them below: 0 takes the
    // first, 1 the second.
    const Vector3 overPlane =
        filterPlayerPosition(destinationPosition + Vector3{adjustedInputVector.x, 0, adjustedInputVector.y});
    const Ref<Camera> camera = Camera::main();
    const Vector3 eye = camera->object().position();
    const Vector3 ray = (destinationPosition - eye).normalized() * playfieldCamDistAtViewportBottom;
    const Vector3 overScreen =
        filterPlayerPosition(ray + camera->object().toWorld({adjustedInputVector.x, adjustedInputVector.y, 0}));
    destinationPosition = lerp(overPlane, overScreen, screenVsPlayfieldMotion);
    glideToDestination();
}

// Keeps a point within the part of the screen that touchCollector allows. The point is projected
// to the viewport, clamped there and cast back onto the collector: with a least x of 0.1, a view x
// of -0.2 becomes 0.1. If the ray meets nothing, or another object first, the point comes back
// unclamped.
Vector3 MovementTouchControl::filterPlayerPosition(const Vector3& point) const {
    const Ref<Camera> camera = GameController::instance()->mainCamera;
    if (!touchCollector || !camera) return point;
    const Vector3 view = camera->worldToViewport(point);
    const Vector2 least = touchCollector->screenPointMin, most = touchCollector->screenPointMax;
    const Ray ray = camera->viewportRay({std::clamp(view.x, least.x, most.x), std::clamp(view.y, least.y, most.y)});
    const auto hit =
        World::current().get<Physics>().nearest(ray, touchCollector->raycastDistance, touchCollector->playerInputMask);
    return hit && &hit->collider->object() == &touchCollector->object() ? hit->point : point;
}

// --- The charge

void MovementTouchControl::charge() {
    instantaneousVelocity = {};
    // The charge stops growing here but isn't emptied: fingerUptime keeps its value.
    if (playerIsUnbreakable || !thePlayer->chargeUpEnabled) return restCamera();
    SceneObject& camera = Camera::main()->object();
    // The resting place is taken once per charge, and each tremble starts from it. Read anew every
    // frame, it would include the last tremble and the camera would drift away.
    if (std::exchange(shakeNeedsPrep, false)) {
        // A hit may be shaking the camera just now.
        const Ref<CameraAnimator> animator = camera.component<CameraAnimator>();
        cameraOriginalPosition = animator ? animator->restingPlace() : camera.localPosition();
        cameraTrembles = !animator || animator->canShake;
    }
    const float reach = cameraTrembles ? cameraShakeOnFingerUp(fingerUptime) : 0;
    camera.setLocalPosition(cameraOriginalPosition + Random::onUnitSphere() * reach);

    // The boosts add up and don't multiply: a multiplier of 2 and an ability of 50 give 1 + 1 +
    // 0.5 = 2.5.
    float rate = 1;
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    if (missions && missions->ModifierIsActive(GameModifier::MISSILES_FAST_CHARGE))
        rate += missileFastChargeMultiplier - 1;
    const Ref<VerticalProgressionController> pilots = VerticalProgressionController::instance();
    if (pilots && pilots->isAbilityActive(AbilityType::FastChargingMissiles))
        rate += pilots->stackedMagnitudeForActiveAbility(AbilityType::FastChargingMissiles) / 100;
    fingerUptime += Time::delta * rate;
    if (!fingerUpGun || missilesCharged() < fingerUpGun->minMissilesForMaxVaccuum || !thePlayer->touchUpParticlesMax)
        return;
    ParticleSystem& full = *thePlayer->touchUpParticlesMax;
    // An effect that already plays is left alone, or it would start over every frame.
    if (full.object().isActive() && full.isPlaying()) return;
    full.object().setActive(true);
    full.play();
}

int MovementTouchControl::missilesCharged() const {
    // Rounds to the nearest count: 1.3 seconds at 0.5 per missile is 2.6 and gives 3. In the
    // default rounding mode a half goes to the even number, so 2.5 gives 2.
    return uptimePerMissile > 0 ? int(std::nearbyint(fingerUptime / uptimePerMissile)) : 0;
}

// A false flag means a charge has taken hold of the camera. Setting it to true makes further calls
// do nothing, so they don't disturb other camera moves.
void MovementTouchControl::restCamera() {
    if (!std::exchange(shakeNeedsPrep, true)) Camera::main()->object().setLocalPosition(cameraOriginalPosition);
}

void MovementTouchControl::releaseCharge() {
    restCamera();
    if (fingerUptime > minimumUptimeToShoot && fingerUpGun) shootFingerUpGun();
    // Cleared last, because shootFingerUpGun still counts its missiles from it.
    fingerUptime = 0;
}

void MovementTouchControl::shootFingerUpGun() {
    fingerUpGun->missileCount = missilesCharged();
    fingerUpGun->object().setActive(true);
    fingerUpGun->restart();
    fingerUpGun->activateShooting(true);
}

void MovementTouchControl::startChargeSounds() {
    stopChargeSounds();
    if (!thePlayer || !thePlayer->chargeUpEnabled) return;
    chargeStartSource = SoundController::playSoundEvent(chargeStartSound);
    if (!chargeStartSource) return;
    // The loop follows when the opening clip has run its length. The routine is kept so that
    // stopChargeSounds can call it off before then.
    startChargeLoopRoutine = AnimationHelper::playAfterDelay(this, chargeStartSource->clipLength(), [this] {
        chargeStartSource = nullptr;  // by now it may carry the music
        chargeSource = SoundController::playSoundEvent(chargeUpSound);
    });
}

void MovementTouchControl::stopChargeSounds() {
    // The waiting loop goes first; otherwise it would start up after the silence.
    stop(startChargeLoopRoutine);
    for (Ref<AudioSourceController>* source : {&chargeSource, &chargeStartSource}) {
        if (*source) (*source)->stopSource();
        *source = nullptr;
    }
}

// --- The finger

void MovementTouchControl::touchDown() {
    stopChargeSounds();
    // The second flag makes followFinger hold the ship until moveToPosition has measured the
    // distance to the new touch.
    fingerDown = calculateRelativeOffset = true;
    // A finger put down while the ship doesn't obey is still remembered in fingerDown; unpauseGame
    // and movePlayerToGamePlay pass it on later.
    if (obeys()) thePlayer->touchDown();
}

void MovementTouchControl::touchUp() {
    fingerDown = false;
    // Keys steer on from where the ship is. In the hangar the finger has shown where the flight is to begin.
    if (!playerIsAtFitout) destinationPosition = object().position();
    if (!obeys()) return;
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    if (controls && controls->fireIsPressed()) return;  // the ship goes on firing
    thePlayer->touchUp();
    if (!thePlayer->isDead) startChargeSounds();
}

void MovementTouchControl::moveToPosition(const Vector3& place, const Vector3& viewportPosition) {
    destinationPosition = place;
    if (!relativeControlMode) {
        // A thumb would hide the ship, and a mouse part of it.
        const bool isMouse = touchCollector && touchCollector->isFlownByMouse();
        const float base = isMouse ? mouseOffsetBase : fingerOffsetBase;
        const float adjust = isMouse ? mouseOffsetAdjust : fingerOffsetAdjust;
        // The ship flies ahead of the finger, by more the higher it is on the screen: base 1 and
        // adjust 2 at half height give 1 + 0.5 * 2 = 2.
        destinationPosition.z += base + clamp01(viewportPosition.y) * adjust;
    } else {
        // As long as the ship doesn't obey, the finger moves alone: the distance from which they go on is the last one.
        const bool waits = !obeys() || !canUpdate;
        // In the hangar the distance is measured from playerHome, because that is where the flight
        // puts the ship.
        const Vector3 from = playerIsAtFitout ? playerHome->position() : object().position();
        // The exchange stands first so that the flag is updated in every case. With the ship at x
        // 5 and the finger at 2 the offset is 3, and a finger moved to 4 sends the ship to 7.
        if (std::exchange(calculateRelativeOffset, waits) || waits) relativeModeOffset = from - place;
        destinationPosition += {relativeModeOffset.x, 0, relativeModeOffset.z};
    }
}

void MovementTouchControl::playerDied() {
    stopChargeSounds();
    restCamera();
}

void MovementTouchControl::pauseGame() {
    // Only the player is told of a lifted finger. fingerDown stays as it is, so unpauseGame can
    // resume the touch if the finger is still there, and the charge in fingerUptime survives as
    // well.
    if (thePlayer->fingerIsDown) thePlayer->touchUp();
    for (const Ref<ParticleSystem>& effect : {thePlayer->touchUpParticlesMax, thePlayer->touchUpParticlesBuild})
        if (effect) effect->stop();
    stopChargeSounds();
    restCamera();
}

void MovementTouchControl::unpauseGame() {
    if (fingerDown) thePlayer->touchDown();
}

// --- Where it begins

float MovementTouchControl::fitoutOffset() {
    if (!specials) specials = findComponent<SpecialCharacterController>();
    const float height = specials ? specials->heightForHead(GameController::instance()->currentCharacterKey) : 1;
    const float low = EnvironmentController::floatForKey("fitout offset for height 1");
    // Height 1 gives the low offset, 6 the high one and 3.5 the middle; heights outside this range
    // are clamped to its ends.
    return low + clamp01((height - 1) / 5) * (EnvironmentController::floatForKey("fitout offset for height 6") - low);
}

void MovementTouchControl::movePlayerToFitout() {
    stopChargeSounds();
    // Ends a glide still under way, which would otherwise go on overwriting the position set
    // below.
    stopAll();
    restCamera();
    fingerUptime = 0;
    ignoreInput = playerIsAtFitout = true;
    const Vector3 home = fitoutHome->position() + Vector3::up * fitoutOffset();
    object().setPosition(home);
    object().setRotation(fitoutHome->rotation());
    destinationPosition = home;
    playerGeometryMount->setLocalEulerAngles(fitoutRotation);
    object().send("playerWillMoveToFitoutPosition");
}

// The ship glides to the hangar's exit, and only the end of the glide starts the flight. Until
// then playerIsAtFitout and ignoreInput stay set, so a finger can already choose the destination
// but doesn't move the ship.
void MovementTouchControl::firstPlayerInputNotification() {
    if (!playerIsAtFitout) return;
    const Vector3 from = object().position();
    AnimationHelper::lerpMe(
        this, 0.25f, AnimationHelper::curveWithType(AnimationCurveType::easeIn),
        [this, from](float part) { object().setPosition(lerp(from, fitoutHomeExit->position(), part)); },
        [this] {
            fingerUptime = 0;
            movePlayerToGamePlay();
            const Ref<DailyMissionController> missions = DailyMissionController::instance();
            // A daily mission isn't logged as a started game here.
            if (!missions || !missions->currentDailyMission) ZoomlyWelkinAnalyticsController::logEventGameStarted();
        });
}

void MovementTouchControl::movePlayerToGamePlay() {
    // Works once per stay in the hangar; a second call finds the flag cleared and leaves the
    // flying ship where it is.
    if (!std::exchange(playerIsAtFitout, false)) return;
    stopAll();
    ignoreInput = false;
    calculateRelativeOffset = true;
    object().setPosition(playerHome->position());
    object().setRotation(playerHome->rotation());
    playerGeometryMount->setLocalEulerAngles({});
    object().send("playerWillMoveToGameplayPosition");
    // The player gets a touch in any case, and the matching release at once if no finger is down.
    thePlayer->touchDown();
    if (!fingerDown) {
        thePlayer->touchUp();
        AnimationHelper::lerpMe(
            this, 0.25f, AnimationHelper::curveWithType(AnimationCurveType::easeIn),
            [this](float part) { object().setPosition(lerp(object().position(), destinationPosition, part)); });
    }
}

void MovementTouchControl::bonusRoundStart() {
    // Set first, since movePlayerToGamePlay glides there when no finger is down.
    destinationPosition = bonusHome->position();
    movePlayerToGamePlay();
}

void MovementTouchControl::dailyMissionStart() {
    // Without this mark movePlayerToGamePlay would return at once for a ship that isn't in the
    // hangar.
    playerIsAtFitout = true;
    bonusRoundStart();
}

void MovementTouchControl::gameClearNotification() {
    ZDebug::Log("gameClearNotification CAN UPDATE FALSE!!!!!!");
    // While this is false, moveToPosition measures the relative offset anew with each move of the
    // finger.
    canUpdate = false;
    stopChargeSounds();
    restCamera();
}

}  // namespace game
