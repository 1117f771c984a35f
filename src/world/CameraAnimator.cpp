/*
 * Places the play camera along its viewing direction and shakes it on request. bootstrap() records
 * the resting place, finds where the middle of the view's two edges meets the plane of the field,
 * and then lets UpdateFOV() work. A newly fitted field of view moves the base position, from which
 * proModeDidChange() derives the resting place again and posts that the camera was moved. A shake
 * scatters the camera around that resting place and ends on it.
 */
#include "world/CameraAnimator.h"

#include "devtools/DebugSettings.h"
#include "engine/core/Random.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"
#include "foundation/ZDebug.h"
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

// Solves origin.y + range * direction.y = height: from y 10 with direction.y -0.5 down to height
// 0, range is 20. A level ray, or a plane behind the origin, leaves point as it was.
void meetPlane(const Ray& ray, float height, Vector3& point) {
    const float range = ray.direction.y == 0 ? -1 : (height - ray.origin.y) / ray.direction.y;
    if (range > 0) point = ray.at(range);
}

}  // namespace

void CameraAnimator::bootstrap() {
    offsetVector = object().forward();
    cacheStartingPosition = startingPosition = object().localPosition();
    checkNarrowPhone();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "cameraShakeNotification", &CameraAnimator::bigShake);
    server.addObserver(*this, "cameraSmallShakeNotification", &CameraAnimator::smallShake);
    server.addObserver(*this, "CameraShakePreferencesDidChangeNotification", &CameraAnimator::preferencesChanged);
    server.addObserver(*this, "ProModePreferencesDidChangeNotification", &CameraAnimator::proModeDidChange);
    cam = object().component<Camera>();
    // The rays below start from the camera, so it must stand in its widescreen place before they
    // are taken.
    if (isFullWidescreen()) object().setLocalPosition(cacheStartingPosition + offsetVector * widescreenDistance);
    meetPlane(cam->viewportRay({0.5f, 0}), playfieldHeight, minPoint);
    meetPlane(cam->viewportRay({0.5f, 1}), playfieldHeight, maxPoint);
    // UpdateFOV() turns back until this is set, because it needs cam and both points.
    bootstrapped = true;
    UpdateFOV();
}

void CameraAnimator::checkNarrowPhone() {
    if (!LODController::isNarrowPhone()) return;
    startingPosition = cacheStartingPosition + offsetVector * narrowPhoneDistance;
    object().setLocalPosition(startingPosition);
    proModeDistance = narrowPhoneDistance;
}

void CameraAnimator::update() {
    if (continuousUpdate) UpdateFOV();
}

void CameraAnimator::UpdateFOV() {
    // A value of widescreenFOV is tried once: it is remembered even if no place is found for it
    // below.
    if (lastFOV == widescreenFOV || !bootstrapped || !isFullWidescreen()) return;
    lastFOV = widescreenFOV;
    // Where must the camera stand so that the new, narrower view still ends at both edges of the play field?
    const Vector3 forward = object().forward();
    const auto turned = [&](float degrees) { return Quaternion::aroundAxis(degrees, Vector3::right) * forward; };
    const Vector3 lower = turned(widescreenFOV / 2), upper = turned(-widescreenFOV / 2);
    // The normal is at right angles to the lower edge, so the dot product removes that edge's
    // share of maxPoint - minPoint and leaves the distance along the upper one. Looking straight
    // down with 90 degrees at points 10 apart, back is 7.07 and the camera ends 5 above their
    // middle.
    const Vector3 normal = cross(Vector3::right, lower);
    const float slope = dot(normal, upper);
    // Near 0 or 180 degrees the two edges are parallel and meet in no single point; the division
    // would give a huge distance.
    if (std::fabs(slope) < 1e-5f) return;
    const float back = dot(normal, maxPoint - minPoint) / slope;
    if (back <= 0) return;
    cam->fieldOfView = widescreenFOV;
    object().setPosition(maxPoint - upper * back);
    // The fitted place becomes the new base; otherwise proModeDidChange() would move the camera
    // back to the old one.
    cacheStartingPosition = object().localPosition();
    proModeDidChange();
}

void CameraAnimator::proModeDidChange() {
    ZDebug::Log("[CAMERA ANIMATOR] Pro mode did change");
    const bool zoomed = !isFullWidescreen() && EconomyController::proZoomActive();
    startingPosition = cacheStartingPosition + offsetVector * (zoomed ? proModeDistance : 0);
    object().setLocalPosition(startingPosition);
    checkNarrowPhone();
    NotificationServer::instance().postNotification("CameraPositionWasChanged");
}

void CameraAnimator::bootstrapDidComplete() {
    NotificationServer::instance().postNotification("CameraPositionWasChanged");
    preferencesChanged();
}

void CameraAnimator::preferencesChanged() { canShake = preferences().getInt("CameraShakeEnabled", 1) == 1; }

// A shake asked for while another runs is dropped, not queued.
void CameraAnimator::shake(float duration, float distance) {
    if (canShake && !isShaking) run(shaking(duration, distance));
}

Routine CameraAnimator::shaking(float duration, float distance) {
    isShaking = true;
    for (float timer = 0; timer < duration;) {
        timer += Time::delta;
        // Each step starts from the resting place, not from the last step, so the camera cannot
        // drift away.
        object().setLocalPosition(startingPosition + Random::onUnitSphere() * distance);
        co_await endOfFrame();
    }
    object().setLocalPosition(startingPosition);
    co_await nextFrame();
    isShaking = false;
}

}  // namespace game
