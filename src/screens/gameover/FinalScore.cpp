/*
 * Switches the score panel between a running counter and the photo. The "FlightIsToldNotification"
 * observer picks the photo's parent and marks the flight as told; panelWillMoveIn() then decides
 * from that mark which of the two is seen.
 */
#include "screens/gameover/FinalScore.h"

#include <utility>

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(FinalScore) {
    FIELD(counter);
    FIELD(photo);
    FIELD(besideMachine);
    FIELD(alone);
    MESSAGE(panelWillMoveIn);
}

void FinalScore::start() {
    NotificationServer::instance().addObserver(*this, "FlightIsToldNotification", &FinalScore::tellFlight);
}

void FinalScore::panelWillMoveIn() {
    const Ref<PlayerController> player = GameController::instance()->player;
    // The mark lasts only while there is a dead player, so the first move in after a restart
    // brings the counter back.
    isTold_ = isTold_ && player && player->isDead;
    showPhoto(isTold_);
}

void FinalScore::tellFlight(const Value& withMachine) {
    photo->setParent(withMachine.toBool() ? besideMachine : alone, false);
    // A repeated notification may still change the parent, but does not send the panel messages
    // again.
    if (std::exchange(isTold_, true)) return;
    // Without an offer to go on the panel has not left since the flight; else the photo comes in with it.
    const Ref<PanelMover> panel = object().component<PanelMover>();
    if (!panel->panelIsIn || panel->onTheWayOut) return;
    showPhoto(true);
    for (const char* message : {"panelWillMoveIn", "panelDidMoveIn"}) photo->broadcast(message);
}

void FinalScore::showPhoto(bool shown) {
    photo->setActive(shown);
    counter->setActive(!shown);
}

}  // namespace game
