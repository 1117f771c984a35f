/*
 * Decides whether the ball panel may come in, and while it is in, turns the player's death and
 * continuation into the stop, restart and begin notifications that ball, paddle and catcher obey.
 * The observers are registered when the panel comes in and removed when it goes out; isObserving_
 * remembers which of the two holds. It also fits field and walls to the window, at the start and
 * after each change of resolution.
 */
#include "gameflow/ball/BouncingBallController.h"

#include <utility>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(BouncingBallController) {
    FIELD(powerCrystalObjective);
    FIELD(defaultImage);
    FIELD(powerCrystalImage);
    FIELD(field);
    FIELD(fieldHeight);
    FIELD(leftWall);
    FIELD(rightWall);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void BouncingBallController::panelWillMoveIn() {
    const Ref<Objective> objective = ObjectiveController::instance()->currentObjective;
    const bool isWanted =
        objective ? objective->scoringType == ScoringType::Bounces : EconomyController::ballModeActive();
    // Refused before anything is registered, so a later panelWillMoveOut finds isObserving_ false
    // and stops no game.
    if (!isWanted) return object().send("cancelMoveIn");

    // A second move-in without a move-out between would otherwise register the observers twice.
    stopObserving();
    isObserving_ = true;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerDidDieNotification", &BouncingBallController::stopGame);
    server.addObserver(*this, "PlayerShouldContinueNotification", &BouncingBallController::startGame);
    server.addObserver(*this, "ScreenResolutionChanged", &BouncingBallController::fitToScreen);
    const bool isCrystal = powerCrystalImage && objective && objective == powerCrystalObjective;
    if (powerCrystalImage) powerCrystalImage->setActive(isCrystal);
    defaultImage->setActive(!isCrystal);
    AnimationHelper::playOnNextFrame(this, [this] {
        fitToScreen();                                                // only now is the panel in its place
        if (GameController::instance()->playerIsActive) startGame();  // otherwise a continue starts it
    });
}

void BouncingBallController::panelWillMoveOut() {
    if (!stopObserving()) return;
    stopGame();
    EconomyController::syncTopBallScore();
}

/// False when it was not in play.
bool BouncingBallController::stopObserving() {
    for (const char* each : {"PlayerDidDieNotification", "PlayerShouldContinueNotification", "ScreenResolutionChanged"})
        NotificationServer::instance().removeObserver(&object(), each);
    // Gives back the old state and clears it in one step, so a repeated move-out returns early.
    return std::exchange(isObserving_, false);
}

void BouncingBallController::startGame() {
    // The ball is asked back to its start before the paddle and the score are asked to begin.
    post("BallRestartGame");
    post("BallBeginGame");
}

void BouncingBallController::stopGame() { post("BallStopGame"); }

/// The walls stand where the flight's picture ends: beside a cockpit the plane could not follow the ball.
void BouncingBallController::fitToScreen() {
    const Camera& camera = *GameController::instance()->mainCamera;
    const Vector3 left = camera.viewportToScreen({0, 0.5f, 0}), right = camera.viewportToScreen({1, 0.5f, 0});
    // Dividing by the parent's scale cancels it. With a height of 1920, a fieldHeight of 960 and a
    // parent scaled 0.5, the local scale is 4, the scale on the screen 2, and the field 1920 high.
    field->setLocalScale(Vector3::one * (float(Screen::height()) / fieldHeight / field->parent()->worldScale().y));
    field->setPosition({(left.x + right.x) / 2, left.y, 0});
    // The walls are held by the field, so they are placed after it has been scaled and moved;
    // earlier positions would be carried along with it.
    leftWall->setPosition({left.x, left.y, 0});
    rightWall->setPosition({right.x, right.y, 0});
}

}  // namespace game
