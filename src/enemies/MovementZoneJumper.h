#pragma once
#include "enemies/Movement.h"
#include "enemies/WaveEnums.h"

namespace game {

/// Hops from zone to zone of the screen and stays in each for a while.
class MovementZoneJumper : public Movement {
public:
    GameZoneType zoneType = GameZoneType::any;
    float loiterTime = 5;  // seconds in a zone
    bool hoversAroundZone = false;
    Vector3 hoverAmount;
    bool shootsWhileMoving = false, shootsWhileInZone = true;

    void restart() override;
    void updateWhileAlive() override;
    void flee() override;
    void startEnemyGuns(float speedOfBullets) override;
    virtual void didEnterZoneProximity();
    virtual void didExitZoneProximity();

    void enemyDidDie();
    void enemyDidCull();

protected:
    void swapZones();
    void moveToZone();
    virtual void checkForProximity();

    Ref<SceneObject> zoneTarget;
    float bulletSpeed = 0;
    bool isProximal = false;
    float countDown = 0;
};

}  // namespace game
