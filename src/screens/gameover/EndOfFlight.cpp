/*
 * Fades a veil and its camera in over the end of a flight, and speeds up time if the player
 * presses something meanwhile. Each frame the fade is worked out first, and its result then
 * decides whether presses count. Fades and waits run on real time, so the changed time scale does
 * not affect them.
 */
#include "screens/gameover/EndOfFlight.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Graphic.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "ui/input/AnyPress.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(EndOfFlight) {
    FIELD(backdrop);
    FIELD(theCamera);
    FIELD(veil);
    FIELD(cockpit);
    FIELD(fadeTime);
    FIELD(lingers);
    FIELD(haste);
}

void EndOfFlight::start() { fullAlpha_ = veil->color.a; }

bool EndOfFlight::isOver() const {
    const Ref<GameController> game = GameController::instance();
    return game && game->player && game->player->isDead && !game->playerIsActive;
}

void EndOfFlight::update() {
    dim();
    // A player who still taps as in the flight is not in a hurry.
    const bool isShow = isOver() && part_ == 1 && !PanelUINavigation::active();
    // Pushed ahead until the show begins, so presses count only after half a second of it.
    if (!isShow) heedsFrom_ = Time::real + 0.5;
    // Once hurried, it stays so without further presses until the show ends, which also sets time
    // back to normal.
    hurry(isShow && (hurries_ || (Time::real > heedsFrom_ && anythingWasPressed())));
}

void EndOfFlight::dim() {
    const bool isAskedFor = (backdrop->panelIsIn || backdrop->onTheWayIn) && !backdrop->onTheWayOut;
    if (isAskedFor) lastAsked_ = Time::real;
    // Need alone does not start the fade, it only holds one that has begun: until the flight is no
    // longer over, or for `lingers` seconds after the backdrop was last wanted.
    const bool isNeeded =
        isOver() || (Time::real < lastAsked_ + lingers && !GameController::instance()->playerIsActive);
    const float step = Time::realDelta / fadeTime;
    // Moves towards 1 or 0 by one step at most: with a step of 0.2, 0.4 goes to 0.6 and 0.9 to
    // exactly 1, which the test in update relies on.
    part_ = std::clamp(isAskedFor || (part_ > 0 && isNeeded) ? 1.0f : 0.0f, part_ - step, part_ + step);
    veil->setAlpha(part_ * fullAlpha_);
    theCamera->setEnabled(part_ > 0);
    if (cockpit) cockpit->alpha = 1 - part_;
}

void EndOfFlight::hurry(bool on) {
    // Writes the time scale only when the state changes, so a scale set elsewhere is not
    // overwritten every frame.
    if (std::exchange(hurries_, on) != on) Time::scale = on ? haste : 1;
}

}  // namespace game
