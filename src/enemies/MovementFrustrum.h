#pragma once
#include "enemies/Movement.h"

namespace game {

/// Flies to a place of the screen and holds it, also when the camera moves.
class MovementFrustrum : public Movement {
public:
    Vector2 viewportPosition{1, 1};
    bool hoversAroundZone = false;
    Vector3 hoverAmount;
    float hoverSpeed = 1;
    bool shootsWhileMoving = false, shootsWhileInZone = true;

    void restart() override;
    void updateWhileAlive() override;
    void startEnemyGuns(float bulletSpeed) override;

private:
    void checkForProximity();
    void didEnterZoneProximity();
    void didExitZoneProximity();

    float bulletSpeed = 0;
    bool isProximal = false;
    Vector3 destinationPosition, hoverOffset;
};

}  // namespace game
