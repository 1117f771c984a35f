#include "enemies/movers/Movement.h"

#include "enemies/EnemyController.h"
#include "enemies/zones/ZoneController.h"
#include "engine/core/FetchAhead.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(Movement) {
    ONE_PER_OBJECT();
    FIELD(speed);
    FIELD(fleeSpeedFactor);
    FIELD(canUpdate);
    // An enemy's own mover is switched off while a wave lends it another one.
    ANSWER(setSpeed, if (self.isEnabled()) self.setSpeed(argument.toFloat()));
    ANSWER(setExitSpeed, if (self.isEnabled()) self.setExitSpeed(argument.toFloat()));
    ANSWER(startEnemyGuns, if (self.isEnabled()) self.startEnemyGuns(argument.toFloat()));
    MESSAGE(makeYourPeace);
}

namespace {
constexpr float kTimeOffScreen = 0.6f;  // seconds, over all absences together
constexpr float kNearZero = 10;         // within this distance of the middle nothing unseen is culled
constexpr float kAtFleeZone = 0.7f;
}  // namespace

float Movement::way(float speed) { return speed * GameController::instance()->GetGamePlaySpeed() * Time::delta; }

void Movement::turnBy(float degrees) {
    object().setRotation(Quaternion::aroundAxis(degrees, Vector3::up) * object().rotation());
}

void Movement::cull() {
    static const Name message("cull");
    object().send(message);
}

void Movement::startUp() {
    direction = object().forward();
    position = object().position();
    initializeMover();
    hasStartedUp = true;
    const Ref<EnemyController> enemy = object().component<EnemyController>();
    cullTransform = enemy ? enemy->geometry : nullptr;
}

void Movement::restart() {
    if (!hasStartedUp) startUp();
    fleeing = false;
    hasBeenVisible = false;
    canUpdate = true;
    cullingCountdown = kTimeOffScreen;
    myEnemy = object().component<EnemyController>();
    direction = object().forward();
    position = object().position();
}

void Movement::updatePosition() {
    fetchThoseAfter(*this);
    if (!hasStartedUp) startUp();
    if (!canUpdate || GameController::instance()->gameIsPaused) return;
    checkForCull();
    if (fleeing)
        moveToFleeZone();
    else
        updateWhileAlive();
}

void Movement::updateWhileAlive() {
    position += direction * way(speed);
    object().setPosition(position);
}

void Movement::checkForCull() {
    if (GameController::isOnScreen(object().position())) [[likely]]
        hasBeenVisible = true;
    else
        checkWhileOffScreen();
}

void Movement::checkWhileOffScreen() {
    const Vector3 seenAt = (cullTransform ? *cullTransform : object()).position();
    if (GameController::isOnScreen(seenAt)) {
        hasBeenVisible = true;
        return;
    }
    if (!hasBeenVisible) {
        // An enemy may take its time on the way in: only one that flies away, unseen, is given up.
        const float distance = seenAt.length();
        const bool comesCloser = distance <= kNearZero || distance <= distanceFromZero;
        distanceFromZero = distance;
        if (comesCloser) return;
    }
    cullingCountdown -= Time::delta;
    if (cullingCountdown >= 0) return;
    if (!hasBeenVisible) stopAll();
    cull();
}

void Movement::flee() {
    if (fleeing) return;
    fleeing = true;
    fleeZone = ZoneController::instance()->fleeTarget();
}

void Movement::moveToFleeZone() {
    // Without a way out it flies straight on, and is given up beyond the edge of the screen.
    if (!fleeZone) return flyForward(way(fleeSpeedFactor * speed));
    moveTo(fleeZone->position(), way(fleeSpeedFactor * speed));
    if (distance(object().position(), fleeZone->position()) < kAtFleeZone) cull();
}

void Movement::startEnemyGuns(float bulletSpeed) {
    if (myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

void Movement::makeYourPeace() {
    canUpdate = false;
    stopAll();
}

}  // namespace game
