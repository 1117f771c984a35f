/*
 * Decides where the play camera rests and shakes it around that place. cacheStartingPosition is
 * the base, and startingPosition is the base plus a zoom or narrow phone distance along
 * offsetVector. bootstrap() must run first: it records both and lets fit_ measure the field before
 * UpdateFOV() asks it for a place. Changes of zoom or screen, and a newly fitted field of view, go
 * through proModeDidChange(), which sets the resting place and posts that the camera was moved.
 */
#include "world/cameras/CameraAnimator.h"

#include "devtools/debug/DebugSettings.h"
#include "engine/core/Random.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"
#include "world/LODController.h"

namespace game {

COMPONENT(CameraAnimator) {
    FIELD(camShakeDuration);
    FIELD(camShakeDistance);
    FIELD(camSmallShakeDuration);
    FIELD(camSmallShakeDistance);
    FIELD(widescreenFOV);
    FIELD(playfieldHeight);
    FIELD(proModeDistance);
    FIELD(narrowPhoneDistance);
    FIELD(widescreenDistance);
    FIELD(continuousUpdate);
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

namespace {

bool isFullWidescreen() { return Screen::width() > Screen::height() && DebugSettings::fullWidescreenIsOn(); }

}  // namespace

void CameraAnimator::bootstrap() {
    offsetVector = object().forward();
    cacheStartingPosition = startingPosition = object().localPosition();
    checkNarrowPhone();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&object(), "cameraKickBackNotification", [] { ZDebug::Log("Kick back"); });
    server.addObserver(*this, "cameraShakeNotification", &CameraAnimator::bigShake);
    server.addObserver(*this, "cameraSmallShakeNotification", &CameraAnimator::smallShake);
    server.addObserver(*this, "CameraShakePreferencesDidChangeNotification", &CameraAnimator::preferencesChanged);
    server.addObserver(*this, "ProModePreferencesDidChangeNotification", &CameraAnimator::proModeDidChange);
    server.addObserver(*this, "ScreenResolutionChanged", &CameraAnimator::screenDidChange);
    cam = object().component<Camera>();
    // The camera is handed to measure() next, so it must already stand in its widescreen place.
    if (isFullWidescreen()) object().setLocalPosition(cacheStartingPosition + offsetVector * widescreenDistance);
    fit_.measure(*cam, playfieldHeight);
    // From here on UpdateFOV() may work, as cam and the measurements of fit_ are there.
    bootstrapped = true;
    UpdateFOV();
}

// Starts again from the base, so the narrow phone distance replaces a zoom that proModeDidChange()
// has just set and is not added to it.
void CameraAnimator::checkNarrowPhone() {
    if (!LODController::isNarrowPhone()) return;
    startingPosition = cacheStartingPosition + offsetVector * narrowPhoneDistance;
    object().setLocalPosition(startingPosition);
}

void CameraAnimator::update() {
    if (continuousUpdate) UpdateFOV();
}

void CameraAnimator::UpdateFOV() {
    if (lastFOV == widescreenFOV || !bootstrapped || !isFullWidescreen()) return;
    // Remembered before the place is known, so a value that does not fit is not tried again in
    // each update.
    lastFOV = widescreenFOV;
    const auto position = fit_.positionFor(widescreenFOV);
    // Angle and place belong together; without a place both stay as they are.
    if (!position) return;
    cam->fieldOfView = widescreenFOV;
    object().setPosition(*position);
    // Read back as a local position, because the distances are added to the base and applied with
    // setLocalPosition().
    cacheStartingPosition = object().localPosition();
    proModeDidChange();
}

void CameraAnimator::proModeDidChange() {
    ZDebug::Log("[CAMERA ANIMATOR] Pro mode did change");
    const bool zoomed = !DebugSettings::fullWidescreenIsOn() && EconomyController::proZoomActive();
    // Worked out from the base each time, so repeated calls do not add up, and a distance of 0
    // takes the zoom back.
    startingPosition = cacheStartingPosition + offsetVector * (zoomed ? proModeDistance : 0);
    object().setLocalPosition(startingPosition);
    checkNarrowPhone();
    // Posted last, after the narrow phone check has had its say, so that listeners find the camera
    // in its final place.
    post("CameraPositionWasChanged");
}

/// A window of another shape shows another part of the field: all that stands at its edges must be placed anew.
void CameraAnimator::screenDidChange() {
    // This does nothing while widescreenFOV is unchanged, so the call after it is needed to renew
    // the resting place and tell the listeners.
    UpdateFOV();
    proModeDidChange();
}

void CameraAnimator::bootstrapDidComplete() {
    post("CameraPositionWasChanged");
    preferencesChanged();
}

// A player who has not chosen yet gets the shaking.
void CameraAnimator::preferencesChanged() { canShake = preferences().getInt("CameraShakeEnabled", 1) == 1; }

void CameraAnimator::shake(float duration, float distance) {
    if (canShake && !isShaking) run(shaking(duration, distance));
}

Routine CameraAnimator::shaking(float duration, float distance) {
    isShaking = true;
    for (float timer = 0; timer < duration;) {
        // Time is counted before the step is shown: a duration of 0.1 with frames of 0.04 gives
        // three steps. A duration of 0 gives none.
        timer += Time::delta;
        // startingPosition is read anew in each step, so a zoom during the shake moves its centre
        // along.
        object().setLocalPosition(startingPosition + Random::onUnitSphere() * distance);
        co_await endOfFrame();
    }
    object().setLocalPosition(startingPosition);
    // New shakes are refused for one more frame after the camera is back in its place.
    co_await nextFrame();
    isShaking = false;
}

}  // namespace game
