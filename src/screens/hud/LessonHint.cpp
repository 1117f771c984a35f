#include "screens/hud/LessonHint.h"

#include "engine/data/PlatformFacts.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "ui/language/LocalizedUIText.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(LessonHint) {
    FIELD(lesson);
    FIELD(wayToFly);
    FIELD(leastTime);
    FIELD(words);
    FIELD_NAMING(keyOnTelevision, "text");
    MESSAGE(panelWillMoveIn);
}

void LessonHint::start() {
    NotificationServer::instance().addObserver(*this, "PowerupWasPickedUp", &LessonHint::presentWasCaught);
}

void LessonHint::panelWillMoveIn() {
    shownFor_ = flown_ = 0;
    hasPresent_ = false;
    if (platformFacts().television && !keyOnTelevision.empty()) words->UpdateWithKey(keyOnTelevision);
}

void LessonHint::update() {
    const MovementTouchControl& steering = *GameController::instance()->player->playerMovement;
    if (steering.isSteered()) flown_ += steering.instantaneousVelocity.length();
    shownFor_ += Time::delta;
    const Ref<PanelMover> panel = object().component<PanelMover>();
    if (panel->panelIsIn && !panel->onTheWayOut && shownFor_ >= leastTime && isLearnt()) panel->movePanelOut();
}

bool LessonHint::isLearnt() const {
    const MovementTouchControl& steering = *GameController::instance()->player->playerMovement;
    switch (lesson) {
        case Lesson::fly:
            return flown_ >= wayToFly;
        case Lesson::rest:
            return steering.fingerUptime >= steering.minimumUptimeToShoot;
        case Lesson::present:
            return hasPresent_;
        case Lesson::none:
            break;
    }
    return false;
}

}  // namespace game
