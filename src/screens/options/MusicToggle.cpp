/*
 * Hands the player's choice to SoundController and shows one of two widgets for it. refresh asks
 * SoundController for the state instead of trusting the argument.
 */
#include "screens/options/MusicToggle.h"

#include "world/sound/SoundController.h"

namespace game {

COMPONENT(MusicToggle) {
    FIELD(musicIsOnButton);
    FIELD(musicIsOffButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(turnMusic);
}

void MusicToggle::turnMusic(bool on) {
    SoundController::instance()->turnMusic(on);
    refresh();
}

void MusicToggle::refresh() {
    musicIsOnButton->setActive(SoundController::musicIsOn());
    musicIsOffButton->setActive(!SoundController::musicIsOn());
}

}  // namespace game
