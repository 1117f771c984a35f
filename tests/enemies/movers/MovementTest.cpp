/*
 * Flies movers of many kinds and checks where they go, how they turn and when they give up. fly()
 * builds an object with a Flown and the chosen mover, places it and restarts the mover; from then
 * on Flown drives it once a frame and counts the culls it asks for. Speeds and times come from the
 * fields in the built text or from environment values, and restart() begins a new life on the same
 * object, which several tests use to look for leftovers of the last one.
 */
#include "enemies/movers/Movement.h"

#include "config/EnvironmentController.h"
#include "enemies/EnemyScene.h"
#include "engine/core/Text.h"

namespace game {
namespace {

/// Moves on its own, as an owner would make it.
class Flown : public Component {
public:
    int culls = 0;

    void update() override {
        // The movers rely on their owner to call this each frame. Flown stops at the first cull,
        // so the plane stays where it was given up and a test can expect a count of exactly one.
        if (!culls) object().component<Movement>()->updatePosition();
    }
    void cull() { ++culls; }
};
COMPONENT(Flown) { MESSAGE(cull); }

struct MovementTest : EnemyScene {
    Flown& fly(const Vector3& from, float speed = 0, const char* mover = "Movement", const std::string& fields = {}) {
        // The extra fields are pasted below the mover's speed, so they need eight spaces and a
        // line break of their own.
        SceneObject& object = *scene.build("object Plane\n    Flown\n    " + std::string(mover) + "\n        speed " +
                                           std::to_string(speed) + "\n" + fields);
        object.setPosition(from);
        // The object gets its place after it is built, so the mover is restarted to begin from
        // there. It is found by its base type, whatever its kind.
        object.component<Movement>()->restart();
        return *object.component<Flown>();
    }
    Movement& moverOf(const Flown& plane) { return *plane.object().component<Movement>(); }
};

TEST_F(MovementTest, WhoWasSeenMayBeAwayForSixTenthsOfASecondInAll) {
    Flown& plane = fly({0, 1, 0});
    const auto stay = [&](float z, double time) {
        // The place is set on the mover and not on the object, and updatePosition() then works
        // from it.
        moverOf(plane).position = {0, 1, z};
        scene.seconds(time);
        return plane.culls;
    };
    stay(0, 0.1);
    EXPECT_EQ(stay(30, 0.4), 0);
    stay(0, 1);
    // The second in view does not wipe the time away: 0.4 and 0.15 make 0.55, still allowed, and
    // the next 0.1 makes 0.65, which is too much.
    EXPECT_EQ(stay(30, 0.15), 0);
    EXPECT_EQ(stay(30, 0.1), 1);
}

TEST_F(MovementTest, WhoWasNeverSeenIsGivenUpOnlyWhenItFliesAway) {
    const struct {
        const char* name;
        Vector3 from;
        float turn;
        float speed;
        bool gone;
    } rows[] = {
        {"comes closer", {0, 1, 40}, 180, 5, false},
        {"flies away", {0, 1, 12}, 0, 5, true},
        {"stands", {0, 1, 40}, 0, 0, false},
        {"flies away near the middle", {9.2f, 1, 0}, 90, 0.2f, false},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Flown& plane = fly(row.from, row.speed);
        plane.object().setEulerAngles({0, row.turn, 0});
        // fly() has restarted the mover with the old heading, so it is restarted once more after
        // the turn.
        moverOf(plane).restart();
        // In two seconds the first comes from z 40 to 30 and is kept although it is still far out.
        // The second goes from 12 to 22 and is given up, while the last creeps from x 9.2 to 9.6
        // and is kept.
        scene.seconds(2);
        EXPECT_EQ(plane.culls > 0, row.gone);
    }
}

TEST_F(MovementTest, FleesToOneWayOutAndIsGoneThere) {
    const Ref<ZoneController> zones = ZoneController::instance();
    zones->fleeZones[0]->setPosition({0, 1, -6});
    Flown& plane = fly({0, 1, 0}, 2);
    moverOf(plane).flee();
    // The way out is chosen at the first flee(). Calling it again with other zones must not change
    // the course, as the places below show.
    zones->fleeZones = {scene.object("Elsewhere")};
    moverOf(plane).flee();
    scene.seconds(1);
    EXPECT_NEAR(plane.object().position().z, -3, 0.06f);  // half as fast again
    EXPECT_EQ(plane.culls, 0);
    // Fleeing at 3 instead of 2, it covers the 6 units to the zone in two seconds, and it must not
    // overshoot.
    scene.seconds(1);
    EXPECT_EQ(plane.culls, 1);
    EXPECT_GE(plane.object().position().z, -6);
}

TEST_F(MovementTest, StandsStillWhilePausedAndAfterItsPeace) {
    Flown& plane = fly({0, 1, 0}, 2);
    game->gameIsPaused = true;
    scene.seconds(1);
    EXPECT_EQ(plane.object().position().z, 0);
    game->gameIsPaused = false;
    // No frame is stepped between the end of the pause and this message, so the plane is still at
    // 0. It then stays there until restart().
    plane.object().send("makeYourPeace");
    scene.seconds(1);
    EXPECT_EQ(plane.object().position().z, 0);
    moverOf(plane).restart();
    scene.seconds(1);
    EXPECT_NEAR(plane.object().position().z, 2, 0.05f);
}

// Where each flies to, and how it then looks, from the middle of the screen and up it.
TEST_F(MovementTest, EachKindHasItsOwnCourse) {
    // These environment values are keyed by the kind and the field, and they win over the built
    // text: the rows below ask for speed 9, yet after 0.45 seconds the plane is at z 0.45, which
    // is speed 1.
    for (const char* kind : {"MovementWaitThenTurn", "MovementOutThenBack"}) {
        EnvironmentController::addEnvironmentValueForKey("0.5", std::string(kind) + " waitTime");
        EnvironmentController::addEnvironmentValueForKey("-40", std::string(kind) + " turnDegrees");
        EnvironmentController::addEnvironmentValueForKey("0.5", std::string(kind) + " turnTime");
        EnvironmentController::addEnvironmentValueForKey("1", std::string(kind) + " speed");
    }
    game->playerTarget->setPosition({5, 1, 0});
    const struct {
        const char* kind;
        float speed;
        // For the turn of -40 degrees the place adds up from three parts: 0.5 straight up, an arc
        // of length 0.5 that ends at about (-0.17, 0.96), and two units along the new heading,
        // (-1.29, 1.53). Together that is (-1.45, 2.49).
        const char* fields;
        double time;
        Vector3 place;
        float heading;
    } rows[] = {
        {"MovementSimpleForward", 2, "", 1, {0, 1, 2}, 0},
        {"MovementWaitThenTurn", 9, "", 0.45, {0, 1, 0.45f}, 0},
        {"MovementWaitThenTurn", 9, "", 3, {-1.45f, 1, 2.49f}, -40},
        {"MovementOutThenBack", 9, "", 3, {-1.45f, 1, 2.49f}, -40},
        {"MovementDelayed", 2, "        timeForDelay 0.5\n", 1, {0, 1, 1}, 0},
        {"MovementInvader", 2, "", 1, {0, 1, -2}, 0},
        {"MovementInvader", 2, "", 2, {-1, 1, -4}, 0},
        {"MovementInvader", 2, "", 4, {0, 1, -8}, 0},
        {"MovementAlwaysBeTurning", 0, "        turnSpeed 90\n", 1, {0, 1, 0}, 90},
        {"MovementTurnTowardsPlayer", 0, "        waitTime 0.5\n        turnTime 0.5\n", 2, {0, 1, 0}, 90},
        {"MovementDriftTowardsPlayer", 0, "        driftSpeed 2\n", 1, {2, 1, 0}, 0},
        {"MovementBoss", 2, "", 1, {0, 1, 2}, 0},
        {"MovementBoss", 2, "", 4, {0, 1, 4}, 0},
        {"MovementWiggle", 0, "        randomTweak no\n", 0.9, {0, 1, 0}, 18.75f},
        {"MovementWiggle", 0, "        randomTweak no\n", 1.45, {0, 1, 0}, -18.75f},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(std::string(row.kind) + " after " + std::to_string(row.time));
        // A fresh plane starts for each row, so rows of the same kind at different times are
        // separate flights and not stages of one.
        const SceneObject& plane = fly({0, 1, 0}, row.speed, row.kind, row.fields).object();
        scene.seconds(row.time);
        EXPECT_LT(distance(plane.position(), row.place), 0.12f)
            << toText(plane.position().x) << " " << toText(plane.position().z);
        EXPECT_NEAR(std::remainder(plane.eulerAngles().y - row.heading, 360), 0, 4);
    }
}

TEST_F(MovementTest, WhoTurnsBackDoesSoAtTheSamePlaceInAFastGame) {
    EnvironmentController::addEnvironmentValueForKey("1", "MovementOutThenBack waitTime");
    EnvironmentController::addEnvironmentValueForKey("180", "MovementOutThenBack turnDegrees");
    EnvironmentController::addEnvironmentValueForKey("1", "MovementOutThenBack turnTime");
    EnvironmentController::addEnvironmentValueForKey("4", "MovementOutThenBack speed");
    const auto furthest = [&](float gameSpeed) {
        // The course is the same in both calls but for the speed of the game, and the turning
        // point may not move with it.
        DifficultyController::instance()->difficultySettings[0].gameplaySpeed = gameSpeed;
        const SceneObject& plane = fly({0, 1, 0}, 0, "MovementOutThenBack").object();
        float most = 0;
        for (int i = 0; i < 150; ++i) scene.frames(), most = std::max(most, plane.position().z);
        // It must have come back by more than one unit, or the highest z would merely be where the
        // 2.5 seconds ended and not a turning point.
        EXPECT_LT(plane.position().z, most - 1);
        return most;
    };
    EXPECT_NEAR(furthest(1), furthest(2.1f), 0.2f);
}

TEST_F(MovementTest, ATurnOfAnEarlierLifeDoesNotGoOn) {
    EnvironmentController::addEnvironmentValueForKey("90", "MovementWaitThenTurn turnDegrees");
    EnvironmentController::addEnvironmentValueForKey("2", "MovementWaitThenTurn turnTime");
    const Flown& plane = fly({0, 1, 0}, 0, "MovementWaitThenTurn");
    scene.seconds(0.5);
    EXPECT_GT(std::fabs(std::remainder(plane.object().eulerAngles().y, 360)), 5);
    // With a wait of 9 seconds the new life cannot turn within the second that follows, so a
    // change of heading could only come from the turn of 90 degrees that was cut off.
    EnvironmentController::addEnvironmentValueForKey("9", "MovementWaitThenTurn waitTime");
    plane.object().setRotation({});
    moverOf(plane).restart();
    scene.seconds(1);
    EXPECT_NEAR(std::remainder(plane.object().eulerAngles().y, 360), 0, 0.1);
}

TEST_F(MovementTest, TurnsTowardsThePlayerInEachOfItsLives) {
    const Flown& plane = fly({0, 1, 0}, 0, "MovementTurnTowardsPlayer", "        waitTime 0.5\n        turnTime 0.5\n");
    const auto headingOfNewLife = [&](float player, double time) {
        game->playerTarget->setPosition({player, 1, 0});
        // The rotation is put back by hand, so the heading returned was gained in this life alone.
        plane.object().setRotation({});
        moverOf(plane).restart();
        scene.seconds(time);
        return std::remainder(plane.object().eulerAngles().y, 360);
    };
    EXPECT_NEAR(headingOfNewLife(5, 2), 90, 1);
    EXPECT_NEAR(headingOfNewLife(-5, 2), -90, 1);
    // 0.5 seconds of waiting leave 0.25 for a turn that takes 0.5, so half of the 90 degrees is
    // done. This also leaves a turn unfinished for the next life, which ends within its wait and
    // must still head for 0.
    EXPECT_NEAR(headingOfNewLife(5, 0.75), 45, 5);
    EXPECT_NEAR(headingOfNewLife(5, 0.4), 0, 0.1) << "the turn of the one before goes on";
}

TEST_F(MovementTest, RedirectsOnceTowardsThePlayer) {
    game->playerTarget->setPosition({9, 1, 0});
    const SceneObject& plane = fly({0, 1, 0}, 0, "MovementRedirect", "        turnSpeed 30\n").object();
    scene.seconds(0.7);
    EXPECT_EQ(plane.eulerAngles().y, 0);
    scene.seconds(0.5);
    const float heading = plane.eulerAngles().y;
    EXPECT_NEAR(heading, 90, 3);
    // The turn is over by now. The player changes sides, and the heading must stay exactly as it
    // was.
    game->playerTarget->setPosition({-9, 1, 0});
    scene.seconds(1);
    EXPECT_EQ(plane.eulerAngles().y, heading);
}

TEST_F(MovementTest, PickupsDriftDownAndComeWhenNoFingerIsDown) {
    game->playerTarget->setPosition({3, 1, 0});
    game->player->fingerIsDown = true;
    const SceneObject& pickup = fly({0, 1, 5}, 1, "MovementPowerup", "        startMovementDelay 0\n").object();
    const SceneObject& beside = fly({5, 1, 5}, 1, "MovementPowerup", "        startMovementDelay 0\n").object();
    scene.seconds(1);
    EXPECT_LT(distance(pickup.position(), {0, 1, 4}), 0.05f);
    // Besides falling it moves 0.25 inwards. That is not a pull towards the player at x 3, since
    // the pickup at x 0 falls straight.
    EXPECT_LT(distance(beside.position(), {4.75f, 1, 4}), 0.05f);
    game->player->fingerIsDown = false;
    scene.seconds(1);
    // Falling alone would leave it at x 0 and z 3, so both bounds show that it now comes to the
    // player.
    EXPECT_GT(pickup.position().x, 0.4f);
    EXPECT_LT(pickup.position().z, 2.8f);
}

TEST_F(MovementTest, AMissileFliesOnWhenItsPreyIsGone) {
    EnemyController& prey = enemy("fly", {4, 1, 4});
    prey.mover->speed = 0;
    scene.frames(2);
    const SceneObject& missile = fly({0, 1, 0}, 1, "MovementPlayerMissile").object();
    scene.seconds(0.5);
    EXPECT_GT(missile.eulerAngles().y, 3);
    prey.cull();
    // The missile was still turning towards its prey; once that is culled it keeps the direction
    // it has, and its height.
    const Vector3 heading = missile.forward();
    scene.seconds(0.5);
    EXPECT_LT(distance(missile.forward(), heading), 0.01f);
    EXPECT_NEAR(missile.position().y, 1, 0.01f);
}

TEST_F(MovementTest, AMineBlowsUpAfterHalfASecond) {
    scene.content("blueprint Mine\n    Bullet\n        bullet Body\n    MovementMineBullet\n    object Body\n");
    Bullet& mine = *instantiate(*Assets::current().blueprint("Mine")).component<Bullet>();
    // No Flown is needed, as the mine has a Bullet for its owner. reset() starts its life, and the
    // looks at 0.45 and 0.55 seconds enclose the half second.
    mine.reset();
    scene.seconds(0.45);
    EXPECT_FALSE(mine.isExploded);
    scene.seconds(0.1);
    EXPECT_TRUE(mine.isExploded);
}

}  // namespace
}  // namespace game
