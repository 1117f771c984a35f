/*
 * Turns a body of blocks in steps and picks a face at random after each step during play.
 * enemyDidReset() starts the rotateMe() loop, which has no end of its own and runs until
 * stopAll(); enemyDidDie() fires the guns and then stops it.
 */
#include "enemies/variants/TetronimoController.h"

#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/PlayTime.h"
#include "player/guns/AutoGun.h"

namespace game {

COMPONENT(TetronimoController) {
    FIELD(geometry);
    FIELD(faceObjects);
    FIELD(guns);
    FIELD(interval);
    FIELD(randomStartDelay);
    FIELD(rotateAmount);
    MESSAGE(enemyDidReset);
    MESSAGE(enemyDidDie);
}

void TetronimoController::enemyDidReset() {
    // A reset without a death before it would otherwise leave two loops turning the same geometry.
    stopAll();
    placeFace();
    run(rotateMe());
}

void TetronimoController::enemyDidDie() {
    const Ref<EnemyController> enemy = object().component<EnemyController>();
    for (const Ref<AutoGun>& gun : guns) {
        if (enemy) gun->enemyID = enemy->enemyID;
        gun->shootOnce();
    }
    stopAll();
}

void TetronimoController::placeFace() {
    for (const Ref<SceneObject>& face : faceObjects) face->setActive(false);
    const Ref<SceneObject> face = SystemHelper::randomElement(faceObjects);
    if (!face) return;
    face->setActive(true);
    setFaceUpright(*face);
}

void TetronimoController::setFaceUpright(SceneObject& face) {
    const Vector3 angles = face.eulerAngles();
    // Clears only the angle about z, the axis that rotate() turns the geometry about.
    face.setEulerAngles({angles.x, angles.y, 0});
}

Routine TetronimoController::rotateMe() {
    if (randomStartDelay) co_await secondsOfPlay(Random::value());
    // The sign is flipped in the field itself and carries over into the next life; either
    // direction stays equally likely.
    if (Random::value() < 0.5f) rotateAmount = -rotateAmount;
    for (;;) {
        rotate();
        co_await secondsOfPlay(interval);
    }
}

void TetronimoController::rotate() {
    geometry->rotate({0, 0, rotateAmount});
    // Outside play no new face is drawn: the faces are only set upright again.
    if (World::current().isPlaying) return placeFace();
    for (const Ref<SceneObject>& face : faceObjects) setFaceUpright(*face);
}

}  // namespace game
