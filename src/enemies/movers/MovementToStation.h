#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Base of movers that fly to a place of the screen, hold it, and choose whether they fire on the way or there.
class MovementToStation : public Movement {
public:
    bool hoversAroundZone = false;
    Vector3 hoverAmount;
    bool shootsWhileMoving = false, shootsWhileInZone = true;

    void restart() override;
    void startEnemyGuns(float speedOfBullets) override;
    virtual void didEnterZoneProximity();
    virtual void didExitZoneProximity();

protected:
    /// True when the enemy has just come near the station or left it.
    bool noticeProximity(const Vector3& station);
    Vector3 randomHoverAmount() const;

    float bulletSpeed = 0;
    bool isProximal = false;
};

}  // namespace game
