#pragma once
#include "enemies/movers/MovementToStation.h"
#include "enemies/waves/WaveEnums.h"

namespace game {

/// Hops from zone to zone of the screen and stays in each for a while.
class MovementZoneJumper : public MovementToStation {
public:
    GameZoneType zoneType = GameZoneType::any;
    float loiterTime = 5;  // seconds in a zone

    void restart() override;
    void updateWhileAlive() override;
    void flee() override;

    void enemyDidDie();
    virtual void enemyDidCull();

protected:
    void swapZones();
    void moveToZone();
    virtual void checkForProximity();

    Ref<SceneObject> zoneTarget;
    float countDown = 0;
};

}  // namespace game
