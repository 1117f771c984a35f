/*
 * Draws the cursor used in flight and decides when the system's pointer is shown, hidden or
 * confined. bootstrap() has to come first, since update() does nothing until it has found the
 * canvas and registered for the news. That news only marks the mode as due; the next update()
 * applies it and then moves the image. Fading runs beside this as a routine that changes nothing
 * but the image's colour.
 */
#include "ui/input/FlightCursor.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

RECORD(EdgePadding) {
    FIELD(left);
    FIELD(right);
    FIELD(top);
    FIELD(bottom);
}

COMPONENT(FlightCursor) {
    FIELD(image);
    FIELD(fadeTime);
    FIELD(edgePadding);
    MESSAGE(bootstrap);
}

namespace {

bool mouseIsInScreen() {
    const Vector2 mouse = Input::mousePosition(), screen = Screen::size();
    return mouse.x >= 0 && mouse.x < screen.x && mouse.y >= 0 && mouse.y < screen.y;
}

bool isFlying() {
    const Ref<GameController> game = GameController::instance();
    // The tutorial counts as a run while it still explains the controls, on a card with a button.
    return game && game->playerIsActive && game->showCountdownOnAway && !game->gameIsPaused;
}

}  // namespace

void FlightCursor::bootstrap() {
    if (!EnvironmentController::isPCversion()) return object().setActive(false);
    // A second call ends here, so no observer is registered twice.
    if (std::exchange(initialised, true)) return;
    rtf = object().component<WidgetRect>();
    rootCanvas = rtf->above();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerDidBeginShootingNotification", &FlightCursor::fadeOut);
    server.addObserver(*this, "PlayerDidFinishShootingNotification", &FlightCursor::fadeIn);
    server.addObserver(*this, "FirstPlayerInputNotification", &FlightCursor::refreshCursorMode);
    server.addObserver(*this, "PlayerDidDieNotification", &FlightCursor::refreshCursorMode);
    server.addObserver(*this, "GameShouldLoadNotification", &FlightCursor::refreshCursorMode);
    server.addObserver(*this, "PauseGameNotification", &FlightCursor::refreshCursorMode);
    server.addObserver(*this, "UnpauseGameNotification", &FlightCursor::refreshCursorMode);
    server.addObserver(*this, "CameraPositionWasChanged", &FlightCursor::refreshCursorMode);
    ControllerSupportManager::instance()->observeInputType(*this, [this](InputType) { refreshCursorMode(); });
    refreshCursorMode();
}

// A repeated call in the same direction is ignored. A turn midway starts from the present colour,
// so it doesn't jump: stopped at an alpha of 0.4 on the way out, the image goes from 0.4 back to
// 1.
void FlightCursor::fade(bool in) {
    if (std::exchange(visible, in) == in) return;
    stop(fading_);
    fading_ = AnimationHelper::lerpMe(this, fadeTime, AnimationHelper::curveWithType(AnimationCurveType::easeInEaseOut),
                                      [this, from = image->color, to = in ? Color::white : clearWhite](float part) {
                                          image->color = lerp(from, to, clamp01(part));
                                      });
}

void FlightCursor::update() {
    if (!initialised) return;
    // The exchange stores the new state and returns the old one, so this is true just in the frame
    // of the change.
    if (std::exchange(cursorWasInScreen, mouseIsInScreen()) != mouseIsInScreen()) refreshCursorMode();
    // Flights also end and go on in ways that post none of the above, and the pointer must never stay hidden.
    if (std::exchange(wasFlying_, isFlying()) != isFlying()) refreshCursorMode();
    // However many notices came in since the last frame, the mode is applied once.
    if (std::exchange(modeIsDue_, false)) applyCursorMode();
    followMouse();
}

void FlightCursor::applyCursorMode() {
    const bool points = ControllerSupportManager::family() == InputType::MouseOrTouch;
    // Outside the screen the pointer is shown in any case. Inside, it is hidden from those who use
    // keys or a controller, and from mouse players in flight; only the latter also have it
    // confined.
    const bool showsPointer = !mouseIsInScreen() || (points && !isFlying());
    Screen::showPointer(showsPointer);
    Screen::confinePointer(points && !showsPointer);
    // A mouse that has never moved lies in the corner: that player uses a finger.
    image->setEnabled(points && isFlying() && Input::mousePosition() != Vector2());
}

void FlightCursor::followMouse() {
    const Vector2 canvas = rootCanvas->size();
    // On a canvas 1000 units wide and a screen of 2000 pixels this is 0.5, so a motion of 10
    // pixels moves the cursor 5 units. The lower bound of 1 avoids a division by zero.
    const float unitsPerPixel = canvas.x / float(std::max(1, Screen::width()));
    if (!*useForMousePos) return rtf->setAnchoredPosition(Input::mousePosition() * unitsPerPixel);
    const Vector2 wanted = rtf->anchoredPosition() + Input::mouseMotion() * unitsPerPixel;
    // The padding applies only in this mode. With a canvas 1000 wide and 50 on the right, the
    // cursor stops at 950.
    rtf->setAnchoredPosition({std::max(edgePadding.left, std::min(wanted.x, canvas.x - edgePadding.right)),
                              std::max(edgePadding.bottom, std::min(wanted.y, canvas.y - edgePadding.top))});
}

// A share of the canvas, counted from the lower left: 250 units on a width of 1000 give 0.25.
Vector2 FlightCursor::positionAsViewportPoint() const {
    const Vector2 place = rtf->anchoredPosition(), canvas = rootCanvas->size();
    return {place.x / std::max(1.0f, canvas.x), place.y / std::max(1.0f, canvas.y)};
}

// Turns the scale of followMouse() round: 300 units on a canvas of 1000 are 600 pixels on a screen
// of 2000. The ratio of the widths serves both axes.
Vector2 FlightCursor::positionAsScreenPoint() const {
    return rtf->anchoredPosition() * (float(Screen::width()) / std::max(1.0f, rootCanvas->width()));
}

}  // namespace game
