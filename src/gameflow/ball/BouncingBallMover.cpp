/*
 * Drives the ball's body and its picture. Physics moves the body; each step matches it to the
 * game's pause and to the height of the screen and caps its speed, and a hit of the paddle sets
 * off sound, notification and a squash of the picture. Speeds are written for a screen
 * speedAdjustment high and multiplied by scale_, which followScreenHeight keeps up to date. The
 * spin belongs to the picture and leaves the body's own rotation alone.
 */
#include "gameflow/ball/BouncingBallMover.h"

#include <utility>

#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "engine/physics/Body2D.h"
#include "engine/physics/Collider2D.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/ball/BouncingBallController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(BouncingBallMover) {
    FIELD(speed);
    FIELD(topSpeed);
    FIELD(speedAdjustment);
    FIELD(imageParent);
    FIELD(imageTransform);
    FIELD(squishDuration);
    FIELD(maxSpin);
    FIELD(squishCurve);
    FIELD(rotationCurve);
    FIELD(motionCurve);
    FIELD(bouncingBallSound);
}

void BouncingBallMover::created() {
    myRigidbody2D = object().component<Body2D>();
    restartPos = object().localPosition();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BallRestartGame", &BouncingBallMover::restart);
    server.addObserver(*this, "BallStopGame", &BouncingBallMover::stopGame);
}

void BouncingBallMover::restart() {
    // Comes first, since the starting velocity below needs the current scale_.
    followScreenHeight();
    object().setLocalPosition(restartPos);
    object().setLocalRotation({});
    myRigidbody2D->velocity = {0, speed * scale_};
    myRigidbody2D->angularVelocity = angularVelocity = 0;
    myRigidbody2D->kinematic = false;  // a pause that lasts is found, and told, again
}

void BouncingBallMover::stopGame() {
    // After a failed objective the ball stays where it is; a new game still resets it through
    // "BallRestartGame".
    if (ObjectiveController::instance()->playState != ObjectivePlayState::Failed) restart();
}

void BouncingBallMover::step() {
    // It looks for itself: the countdowns after an advert and after an absence pause without a notification.
    const Ref<GameController> game = findComponent<GameController>();
    // The body's kinematic flag serves as the memory of the last state, so a pause is told once
    // and not at every step.
    if (game && game->gameIsPaused != myRigidbody2D->kinematic) setPaused(game->gameIsPaused);
    followScreenHeight();
    Vector2& velocity = myRigidbody2D->velocity;
    if (velocity.length() > topSpeed * scale_) velocity = velocity.normalized() * (topSpeed * scale_);
}

void BouncingBallMover::followScreenHeight() {
    // Multiplies by the ratio of new to old scale, so calls at an unchanged height alter nothing.
    // Going from 960 to 1920 with a speedAdjustment of 960 takes scale_ from 1 to 2 and doubles
    // gravity and velocity. The initial scale_ of 1 makes the first call convert the gravity as
    // written.
    const float before = std::exchange(scale_, float(Screen::height()) / speedAdjustment);
    myRigidbody2D->gravityScale *= scale_ / before;
    myRigidbody2D->velocity = myRigidbody2D->velocity * (scale_ / before);
}

/// A kinematic body stands still, and keeps its velocity for later.
void BouncingBallMover::setPaused(bool paused) {
    myRigidbody2D->kinematic = paused;
    if (!paused) return post("BallUnpauseGame");
    ZDebug::Log("ball pause");
    post("BallPauseGame");
}

void BouncingBallMover::update() {
    if (!myRigidbody2D->kinematic) imageTransform->rotate({0, 0, angularVelocity * Time::delta});
}

void BouncingBallMover::contactBegan2D(Collider2D& other) {
    constexpr double kOneHit = 0.2;  // seconds: the paddle has two faces, and may chase the ball
    // The tag is tested first, so other contacts leave lastHit_ alone. A rejected paddle contact
    // still renews the time: of contacts at 1.00, 1.15 and 1.30 seconds only the first counts, as
    // each gap is 0.15.
    if (other.object().tag != "BallPaddle" || Time::now - std::exchange(lastHit_, Time::now) < kOneHit) return;
    ZDebug::LogBlue("BALL HIT PADDLE");
    SoundController::playSoundEvent(bouncingBallSound);
    post(BouncingBallController::BALL_BOUNCED_NOTIFICATION);
    squish();
}

/// The picture lingers where it was struck, flattened, and then catches up.
void BouncingBallMover::squish() {
    angularVelocity = 0;
    const float hitHeight = object().position().y, spin = Random::range(-maxSpin, maxSpin);
    AnimationHelper::lerpMe(this, squishDuration, [this, hitHeight, spin](float part) {
        const float height = squishCurve(part);
        // The gap to the point of the hit, closing as motionCurve goes from 0 to 1. Hit at 100
        // with the ball now at 160 and the curve at 0.5, it is -30, so the picture is placed from
        // 130.
        const float behind = (hitHeight - object().position().y) * (1 - clamp01(motionCurve(part)));
        // Width is the inverse of height, which keeps the area: half as high is twice as wide. The
        // curve must therefore never reach 0.
        imageParent->setLocalScale({1 / height, height, 1});
        imageParent->setPosition(object().position() + Vector3::up * (behind + height / 2));
        imageParent->setRotation({});
        angularVelocity = spin * rotationCurve(part);
    });
}

}  // namespace game
