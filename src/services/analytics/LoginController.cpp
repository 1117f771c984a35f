/*
 * Draws two buttons in each frame and starts the sign-in when the first is pressed. Three flags
 * decide whether they show: signed in, skipped, or still waiting for the answer.
 */
#include "services/analytics/LoginController.h"

#include "engine/draw/Screen.h"
#include "engine/interface/Overlay.h"
#include "engine/services/GamesService.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(LoginController) {}

void LoginController::update() {
    if (loggedIn || wasSkipped_ || isAsking_) return;
    const float width = float(Screen::width()), height = float(Screen::height()), unit = width / 600;
    const auto pressed = [&](float below, const char* text) {
        // All measures grow with the screen's width: at 1,200 pixels unit is 2, and a button is
        // 320 by 60.
        return Overlay::button({width / 2 - 80 * unit, height / 2 + below * unit, 160 * unit, 30 * unit}, text,
                               float(int(15 * unit)));
    };
    if (pressed(-20, "Login with Facebook")) signIn();
    if (pressed(20, "Skip authentication")) wasSkipped_ = true;
}

void LoginController::signIn() {
    // Set before the call, so that even an answer given within it can clear the flag.
    isAsking_ = true;
    gamesService().signIn([self = Ref(*this)](const std::string& error) {
        if (!error.empty()) ZDebug::LogWarning("[LoginController] Not signed in: ", error);
        // The component may be gone by the time the answer comes. After an error both flags are
        // false, and the buttons return for another try.
        if (!self) return;
        self->isAsking_ = false;
        self->loggedIn = error.empty();
    });
}

}  // namespace game
