/*
 * Fires one bullet at a carrier two units ahead: it is still flying after 0.2 seconds and gone
 * later, while the carrier stays active.
 */
#include "player/pickups/PowerupDestructable.h"

#include "engine/physics/SphereCollider.h"
#include "player/ShootingRange.h"

namespace game {

struct PowerupDestructableTest : ShootingRange {};

TEST_F(PowerupDestructableTest, AShotEndsAtItAndItStays) {
    scene.build("object Carrier\n    position 0 0 2\n    SphereCollider\n    PowerupDestructable");
    gun<AutoGun>()->shootBullet();
    scene.seconds(0.2);
    EXPECT_EQ(shotCount(), 1);
    scene.seconds(2);
    EXPECT_EQ(shotCount(), 0);
    EXPECT_TRUE(scene.world.find("Carrier")->isActive());
}

}  // namespace game
