#include "screens/gameover/FinalScore.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(FinalScore) {
    FIELD(counter);
    FIELD(photo);
    MESSAGE(panelWillMoveIn);
}

void FinalScore::start() {
    NotificationServer::instance().addObserver(*this, "FlightIsToldNotification", &FinalScore::tellFlight);
}

void FinalScore::panelWillMoveIn() {
    const Ref<PlayerController> player = GameController::instance()->player;
    if (!player || !player->isDead) showPhoto(false);
}

void FinalScore::tellFlight() {
    if (photo->activeSelf()) return;
    showPhoto(true);
    // Without an offer to go on the panel has not left since the flight.
    const Ref<PanelMover> panel = object().component<PanelMover>();
    if (!panel->panelIsIn || panel->onTheWayOut) return;
    for (const char* message : {"panelWillMoveIn", "panelDidMoveIn"}) photo->broadcast(message);
}

void FinalScore::showPhoto(bool shown) {
    photo->setActive(shown);
    counter->setActive(!shown);
}

}  // namespace game
