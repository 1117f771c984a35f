/*
 * Measures what the player does while a hint is in and moves the hint's panel out once the lesson
 * is done. panelWillMoveIn sets time, way and present back, update adds to the first two and asks
 * isLearnt, and a notification sets the third. The wording follows the input device, both when the
 * panel comes in and when a device is reported.
 */
#include "screens/hud/LessonHint.h"

#include "engine/data/PlatformFacts.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/language/LocalizedUIText.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(LessonHint) {
    FIELD(lesson);
    FIELD(wayToFly);
    FIELD(leastTime);
    FIELD(words);
    FIELD_NAMING(keyForController, "text");
    MESSAGE(panelWillMoveIn);
}

void LessonHint::created() {
    // Kept before speakOf can put the controller's key in its place, so that the usual text can
    // come back.
    if (words) usualKey_ = words->key;
}

void LessonHint::start() {
    NotificationServer::instance().addObserver(*this, "PowerupWasPickedUp", &LessonHint::presentWasCaught);
    ControllerSupportManager::instance()->observeInputType(*this, [this](InputType device) { speakOf(device); });
}

void LessonHint::panelWillMoveIn() {
    // What was flown or caught before the hint came in does not count towards it.
    shownFor_ = flown_ = 0;
    hasPresent_ = false;
    speakOf(ControllerSupportManager::family());
}

void LessonHint::speakOf(InputType device) {
    if (keyForController.empty()) return;
    const bool isController = device == InputType::Controller || platformFacts().television;
    words->UpdateWithKey(isController ? keyForController : usualKey_);
}

void LessonHint::update() {
    const MovementTouchControl& steering = *GameController::instance()->player->playerMovement;
    if (steering.isSteered()) flown_ += steering.instantaneousVelocity.length();
    shownFor_ += Time::delta;
    const Ref<PanelMover> panel = object().component<PanelMover>();
    // A lesson done after 0.4 seconds still stays until leastTime, 1.5 by default, has passed. A
    // panel that is already leaving is not sent out again.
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
        // The answer stays false, so without a lesson update never moves the panel out.
        case Lesson::none:
            break;
    }
    return false;
}

}  // namespace game
