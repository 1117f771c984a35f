/*
 * Hits a ship at chosen moments and compares its shield and life after each hit. Time passes only
 * through the scene, so the gaps in the table decide whether a hit is ignored or the shield has
 * grown back.
 */
#include "player/Health.h"

#include "player/ShootingRange.h"

namespace game {
namespace {

struct HealthTest : ShootingRange {
    HealthTest() { game->playerIsActive = true; }

    // After the restart the shield is at its maximum and life is 1, where each row begins.
    Health* ship(int shield) {
        auto* health = scene.add<Health>({{"maxShield", shield}, {"shieldVisuals", scene.object("Bubble")}});
        health->restart();
        return health;
    }
};

// `after` counts from the previous hit. Damage beyond the shield goes on to life: 3 against 2 and
// 1 leaves nothing. The grace begins once the shield is empty: a hit 0.2 seconds later is ignored,
// one after 0.5 counts. Life may fall below zero.
TEST_F(HealthTest, EachHitTakesShieldThenLife) {
    struct Hit {
        double after;
        float damage, shield, health;
    };
    const struct {
        const char* name;
        int maxShield;
        std::vector<Hit> hits;
    } rows[] = {
        {"one by one",
         2,
         {{0, 1, 1, 1}, {0, 1, 0, 1}, {0.2, 1, 0, 1}, {0.3, 1, 0, 0}}},  // the third comes in the grace
        {"too much at once", 2, {{0, 3, 0, 0}}},
        {"no shield", 0, {{0, 0.5f, 0, 0.5f}, {0.1, 1, 0, 0.5f}, {0.4, 1, 0, -0.5f}}},
        {"it grows back", 2, {{0, 1, 1, 1}, {2.5, 1, 1, 1}}},
        {"a hit delays that", 2, {{0, 0.5f, 1.5f, 1}, {0.9, 0.5f, 1, 1}, {0.9, 0.5f, 0.5f, 1}}},
    };
    for (const auto& [name, maxShield, hits] : rows) {
        Health* health = ship(maxShield);
        for (const Hit& hit : hits) {
            SCOPED_TRACE(std::string(name) + ", hit " + std::to_string(&hit - hits.data() + 1));
            scene.seconds(hit.after);
            health->takeHit(hit.damage);
            EXPECT_NEAR(health->shield, hit.shield, 0.01f);
            EXPECT_NEAR(health->health, hit.health, 0.01f);
        }
    }
}

// No time passes between the hits, so the second would be ignored if the restart kept the grace.
TEST_F(HealthTest, ANewRunBeginsUnhurt) {
    Health* health = ship(1);
    health->takeHit(1);
    health->restart();
    EXPECT_TRUE(health->shieldVisuals->isActive());
    health->takeHit(1);  // no grace is left from before
    EXPECT_EQ(health->shield, 0);
    EXPECT_FALSE(health->shieldVisuals->isActive());
}

}  // namespace
}  // namespace game
