/*
 * Gives an orienter each of the orientations a wave can ask for here and checks its heading, first
 * after a move or a wait and again while it stands still. The player is at x 5, so facing him from
 * the middle is 90 degrees.
 */
#include "enemies/looks/EnemyOrienter.h"

#include "enemies/EnemyScene.h"

namespace game {
namespace {

using EnemyOrienterTest = EnemyScene;

TEST_F(EnemyOrienterTest, LooksWhereTheWaveSays) {
    game->playerTarget->setPosition({5, 1, 0});
    const struct {
        WaveEnemyOrientation orientation;
        float heading;
    } rows[] = {{WaveEnemyOrientation::downScreen, 180},
                {WaveEnemyOrientation::towardsPlayer, 90},
                {WaveEnemyOrientation::forward, -45},
                {WaveEnemyOrientation::random, -45}};
    for (const auto& row : rows) {
        SCOPED_TRACE(nameOf(row.orientation));
        EnemyOrienter& plane = *scene.add<EnemyOrienter>();
        plane.object().setPosition({0, 1, 0});
        plane.object().broadcast("alignEnemy", int(row.orientation));
        scene.frames();
        // A negative heading marks the rows that look where they move: one step left and one up is
        // -45 degrees.
        if (row.heading < 0) plane.object().setPosition({-1, 1, 1});
        scene.frames();
        // remainder() makes equal angles agree: 315 less -45 is 360, which becomes 0.
        EXPECT_NEAR(std::remainder(plane.object().eulerAngles().y - row.heading, 360), 0, 0.1);
        scene.frames();
        EXPECT_NEAR(std::remainder(plane.object().eulerAngles().y - row.heading, 360), 0, 0.1)
            << "standing still it keeps its heading";
    }
}

}  // namespace
}  // namespace game
