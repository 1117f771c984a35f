/*
 * Turns a touch, the held mouse button or the autoplayer's position into steering: the point is
 * limited to a part of the view and cast as a ray from the player's camera, and where the ray
 * meets this object the movement control gets its target. Others report presses and lifts through
 * touchDown and touchUp; while touchIsDown and checkForInput hold, update follows the pointer.
 * Notifications switch that following on and off as the panel comes and goes. The first touch
 * after its coming also posts the notification of the first input, unless the player is active
 * already.
 */
#include "ui/input/TouchEventCollector.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "ui/input/FlightCursor.h"

namespace game {

COMPONENT(TouchEventCollector) {
    FIELD(playerCamera);
    FIELD(player);
    FIELD(playerInputMask);
    FIELD(enableMultiTouch);
    FIELD(screenPointMin);
    FIELD(screenPointMax);
}

namespace {
constexpr double kSettled = 0.45, kStartsAt = 0.5;  // seconds after the panel came in

void postFirstInput() {
    if (!GameController::instance()->playerIsActive)
        post("FirstPlayerInputNotification");  // a key may have been quicker
}
}  // namespace

void TouchEventCollector::created() { Input::setMultiTouch(enableMultiTouch); }

void TouchEventCollector::start() {
    if (!player) player = findComponent<PlayerController>();
    object().setPosition({0, GameController::playFieldHeight, 0});
    raycastDistance = playerCamera->farPlane - playerCamera->nearPlane;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "GameTouchInputWillMoveOutNotification", &TouchEventCollector::inputWillMoveOut);
    server.addObserver(*this, "GameTouchInputWillMoveInNotification", &TouchEventCollector::inputWillMoveIn);
    // A run that was flown with keys has had no touch: a click beside the last screens must not start another.
    for (const char* occasion :
         {"BonusRoundWillStartNotification", "PlayerShouldContinueNotification", "GameOverNotification"})
        server.addObserver(*this, occasion, &TouchEventCollector::forgetFirstTouch);
}

void TouchEventCollector::inputWillMoveIn() {
    ZDebug::LogRed("First touch is true!");
    firstTouch = checkForInput = true;
    firstTouchTime = Time::sinceSceneLoaded();
}

void TouchEventCollector::inputWillMoveOut() {
    if (touchIsDown) touchUp();  // the panel will not hear when the finger is lifted
    checkForInput = false;
    stop(delayedStart_);  // a menu has come up: no flight may begin behind it
}

void TouchEventCollector::touchDown() {
    player->playerMovement->touchDown();
    touchIsDown = true;
    findInputPosition();
    // The exchange stands first, so the flag is used up even when the player is already active,
    // and a later touch posts nothing.
    if (!std::exchange(firstTouch, false) || GameController::instance()->playerIsActive) return;
    // A touch 0.2 s after the panel came in is too early and posts 0.3 s later, at the 0.5 s mark.
    // From 0.45 s on it posts at once, so a wait is never shorter than 0.05 s.
    const double elapsed = Time::sinceSceneLoaded() - firstTouchTime;
    if (elapsed >= kSettled)
        postFirstInput();
    else
        delayedStart_ = AnimationHelper::playAfterDelay(this, float(kStartsAt - elapsed), postFirstInput);
}

void TouchEventCollector::touchDown(int finger) {
    // Noted before touchDown(), which looks for the first target at once and must find this
    // finger's position.
    finger_ = finger;
    touchDown();
}

void TouchEventCollector::touchUp() {
    finger_.reset();
    // While the flag is set no touchDown has come since the panel did, so the movement control
    // hears of no lift. The finger is forgotten all the same.
    if (firstTouch) return;
    player->playerMovement->touchUp();
    touchIsDown = false;
}

void TouchEventCollector::pointerDidMove() {
    if (!touchIsDown) touchDown();
}

const Touch* TouchEventCollector::flyingTouch() const {
    const std::vector<Touch>& touches = Input::touches();
    // An empty finger_ equals no id. Then, or when the noted finger is no longer among the
    // touches, the first touch of the list stands in.
    const auto its = std::ranges::find_if(touches, [&](const Touch& each) { return each.id == finger_; });
    return its != touches.end() ? &*its : touches.empty() ? nullptr : &touches.front();
}

bool TouchEventCollector::anotherFingerFlies(int finger) const {
    const Touch* const touch = flyingTouch();
    return touchIsDown && touch && touch->id == finger_ && finger_ != finger;
}

bool TouchEventCollector::isFlownByMouse() const {
    const Touch* const touch = flyingTouch();
    return touch ? touch->isMouse : EnvironmentController::isPCversion();
}

void TouchEventCollector::findInputPosition() {
    // A real touch goes before the held mouse button, and that before the autoplayer. With none of
    // them the last target stays.
    if (const Touch* const touch = flyingTouch())
        raycastScreenPoint(touch->position);
    else if (Input::mouseButton(MouseButton::left).isHeld())
        raycastScreenPoint(*FlightCursor::useForMousePos ? FlightCursor::instance()->positionAsScreenPoint()
                                                         : Input::mousePosition());
    else if (fakeInputDown)
        raycastScreenPoint(fakeScreenPosition);
}

Vector2 TouchEventCollector::limitedScreenPoint(Vector2 point) const {
    const Vector3 view = playerCamera->screenToViewport({point.x, point.y, 0});
    // The limits are parts of the view, not pixels: with the default bounds a point at 1.2 of the
    // width is brought back to 1.
    const Vector3 limited{std::max(screenPointMin.x, std::min(screenPointMax.x, view.x)),
                          std::max(screenPointMin.y, std::min(screenPointMax.y, view.y)), view.z};
    const Vector3 screen = playerCamera->viewportToScreen(limited);
    return {screen.x, screen.y};
}

bool TouchEventCollector::raycastScreenPoint(Vector2 point) {
    const Ray ray = playerCamera->screenRay(limitedScreenPoint(point));
    const auto hit = World::current().get<Physics>().nearest(ray, raycastDistance, playerInputMask);
    if (!hit) return true;
    if (&hit->collider->object() != &object()) return false;
    // The movement control gets two things: the point on the plane, which comes from the limited
    // position, and the pointer's place in the view without that limit.
    player->playerMovement->moveToPosition(hit->point, playerCamera->screenToViewport({point.x, point.y, 0}));
    return true;
}

void TouchEventCollector::update() {
    if (!checkForInput) return;
    if (*FlightCursor::useForMousePos) {  // the real pointer may be anywhere, so no widget tells of its button
        const Switch& button = Input::mouseButton(MouseButton::left);
        // Two separate tests, so a press and a release within the same frame still give a
        // touchDown followed by a touchUp.
        if (!touchIsDown && button.wasPressed) touchDown();
        if (touchIsDown && button.wasReleased) touchUp();
    }
    if (touchIsDown) findInputPosition();
}

}  // namespace game
