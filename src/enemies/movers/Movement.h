#pragma once
#include "engine/core/Component.h"

namespace game {

class EnemyController;

/// Carries an object through the play area. It never moves by itself: the owner calls `updatePosition` once a frame and
/// `restart` whenever the object begins a new life. The base flies straight on.
class Movement : public Component {
public:
    float speed = 3.5f;            // world units a second
    float fleeSpeedFactor = 1.5f;  // of `speed`, on the way out
    bool canUpdate = true;         // false stops everything until the next `restart`

    virtual void initializeMover() {}
    virtual void updateWhileAlive();
    virtual void checkForCull();
    virtual void flee();
    virtual void moveToFleeZone();
    virtual void updatePosition();
    virtual void restart();
    virtual void startEnemyGuns(float bulletSpeed);
    virtual void makeYourPeace();

    void setSpeed(float value) { speed = value; }
    void setExitSpeed(float factor) { fleeSpeedFactor = factor; }

    bool hasBeenVisible = false;  // since the last `restart`
    bool fleeing = false;
    bool hasStartedUp = false;
    Vector3 direction, position;   // of the base motion
    Ref<EnemyController> myEnemy;  // on the same object; none for bullets, pickups and the ship

protected:
    /// Runs once, at the first `updatePosition` or `restart`.
    void startUp();

    /// How far one gets in this frame at a speed that follows the speed of the game.
    static float way(float speed);
    /// Along the object's own forward axis, whatever `position` says.
    void flyForward(float distance) { object().setPosition(object().position() + object().forward() * distance); }
    /// To the left or right, as seen from above.
    void turnBy(float degrees);
    void moveTo(const Vector3& target, float distance) {
        object().setPosition(moveTowards(object().position(), target, distance));
    }
    void cull();

    Ref<SceneObject> cullTransform;  // where it is seen, if that may be apart from its own place
    float cullingCountdown = 0.6f;   // seconds it may still be off the screen
    float distanceFromZero = 0;      // of the cull point, one frame ago
    Ref<SceneObject> fleeZone;

private:
    void checkWhileOffScreen();
};

}  // namespace game
