// Exhibitions run for weeks, and many players never close a game. What is counted up in small steps must not notice.
#include <map>

#include "enemies/movers/Movement.h"
#include "engine/draw/Picture.h"
#include "ui/WholeGame.h"
#include "world/effects/VJFloaty.h"
#include "world/terrain/TerrainMachine.h"

namespace game {
namespace {

// Two million five hundred ninety-two thousand seconds. Floats of that size lie a quarter of a
// second apart, so a float clock that adds a sixtieth per frame would stand still by then.
constexpr float kMonth = 30 * 24 * 60 * 60;  // seconds

/// How far it gets in so many seconds, there and back.
double wayOf(const SceneObject& object, TestScene& scene, double seconds) {
    // Added up frame by frame, since a swing that ends where it began would otherwise count as
    // nothing. Place, scale and direction go into one sum, so the figure only means something
    // beside another one of the same object.
    double way = 0;
    for (int frame = 0; frame < int(seconds * 60); ++frame) {
        const Vector3 place = object.localPosition(), size = object.localScale(), ahead = object.forward();
        scene.frames();
        way += double(distance(object.localPosition(), place) + distance(object.localScale(), size) +
                      distance(object.forward(), ahead));
    }
    return way;
}

// Each motion is measured for two seconds, sent through a month in a single frame and measured
// again. The two ways may differ by a twentieth.
TEST(AMonthLater, WhatSwaysSwellsOrTurnsDoesSoAsOnTheFirstDay) {
    // The swings fit whole into the two seconds: 6.2832 and 3.1416 are two pi and pi, and a
    // pingPong over half a second is back after one. So the way does not depend on where in its
    // swing a motion stands after the month.
    for (const std::string motion : {
             "VJFloaty\n        speed 6.2832 0 3.1416\n        rotationSpeed 3.1416\n        rotationMagnitude 9",
             "FingerAnimator\n        speed 6.2832 0 3.1416",
             "VJPulsate\n        scaleMagnitude 0 1, 0.5 2, pingPong",
             "VJCustomMover\n        speed 0\n        axis 0 1 0\n        angleOverTime\n            - 0 0, 0.5 90, "
             "pingPong",
             "VJSpinner\n        axis 0 1 0",
             "VJSpinner\n        spaceSelf no\n        axis 0 1 0",
             "Tumbler",
         }) {
        SCOPED_TRACE(motion);
        TestScene scene;
        scene.add<GameController>();
        const SceneObject& object = *scene.build("object Thing\n    " + motion);
        scene.frames();
        const double way = wayOf(object, scene, 2);
        // A motion that does nothing at all would pass the comparison below, zero being near zero.
        EXPECT_GT(way, 0.1);
        scene.frames(1, kMonth);
        EXPECT_NEAR(wayOf(object, scene, 2), way, way * 0.05);
    }
}

// A turn that is built up from small turns gathers rounding errors. If each frame made it longer
// by a ten-millionth, it would be one per cent too long after these 100000 frames, far outside the
// tolerance.
TEST(AMonthLater, WhatTurnsForEverKeepsItsSize) {
    for (const std::string motion : {
             "VJSpinner\n        speed 40",
             "VJSpinner\n        speed 40\n        spaceSelf no",
             "Tumbler\n        speed 40",
             "CoinSpinner\n        speed 40\n        distanceVsSpeed 0 1",
             "BulletSpin",
         }) {
        SCOPED_TRACE(motion);
        TestScene scene;
        scene.add<GameController>();
        const SceneObject& object = *scene.build("object Thing\n    " + motion);
        scene.frames(100000);
        const Quaternion turn = object.localRotation();
        // The length of the quaternion over all four parts, which must stay 1 for it to be a pure
        // rotation.
        EXPECT_NEAR(std::hypot(std::hypot(turn.x, turn.y), std::hypot(turn.z, turn.w)), 1, 1e-5);
    }
}

// Plays the whole game and compares the plane's sway and the tiles' steps at later times with the
// first measurement. The tests move the clock and the ground by hand, as nobody can wait a month.
class GameAMonthLater : public WholeGame {
protected:
    SceneObject& ground() { return game->terrain->object(); }
    /// The landscape has come this far from where it began, and its tiles lie so much further on.
    void shiftGround(float way) {
        // Ground and tiles go opposite ways by the same amount: with 660, the ground goes to 660
        // less and each tile to 660 more within it, so nothing moves in the world. Movement holds
        // a position of its own, which has to go along with the object's.
        ground().setLocalPosition(ground().localPosition() - Vector3{0, 0, way});
        ground().component<Movement>()->position.z -= way;
        for (SceneObject* tile : ground().children())
            tile->setLocalPosition(tile->localPosition() + Vector3{0, 0, way});
    }
    void letAMonthPass() {
        // Only the VJFloaty components live through the month, by a direct update. The usual frame
        // length is put back before the whole scene runs on.
        const float frame = std::exchange(Time::delta, kMonth);
        for (VJFloaty* each : scene->world.findAll<VJFloaty>()) each->update();
        Time::delta = frame;
        // As far as five units a second lead in a month, 12960000 units. Floats there are a whole
        // unit apart, so tiles could not take small steps unless the ground is brought back near
        // its beginning.
        shiftGround(5 * kMonth);
        scene->frames();  // the last one that counts so coarsely
    }
    /// Of this very moment: no time passes.
    Picture picture() {
        // The order matters: the capture is asked for, a frame of no length is drawn, and only
        // then is the file read.
        const auto file = folder->path / "picture.png";
        Screen::capture(file);
        scene->frames(1, 0);
        return Picture::load(file);
    }
    /// How the plane sways in a few seconds, and how the landscape comes towards it.
    void expectFirstDay(const char* when) {
        SCOPED_TRACE(when);
        const SceneObject& plane = game->player->object().componentBelow<VJFloaty>()->object();
        double sway = 0;
        for (int frame = 0; frame < 300; ++frame) {
            const Vector3 place = plane.localPosition();
            // Tiles may come and go during a frame. Going through the present children and looking
            // them up here compares just those that were there before and after, and touches none
            // that is gone.
            std::map<const SceneObject*, float> tiles;
            for (const SceneObject* tile : ground().children()) tiles[tile] = tile->position().z;
            scene->frames();
            // Worked out after the frame, from the speed and frame length it ran with. The sign is
            // turned because a tile that comes nearer loses depth, so before minus after is
            // positive.
            const float step = -ground().component<Movement>()->speed * game->GetGamePlaySpeed() * Time::delta;
            sway += double(distance(plane.localPosition(), place));
            for (const SceneObject* tile : ground().children())
                if (const auto before = tiles.find(tile); before != tiles.end()) {
                    ASSERT_NEAR(before->second - tile->position().z, double(step), 1e-4);
                }
        }
        // The first call sets the measure and so agrees with itself; later calls in the same test
        // are held against it.
        if (firstSway_ == 0) firstSway_ = sway;
        EXPECT_NEAR(sway, firstSway_, firstSway_ * 0.1);
        EXPECT_GT(sway, 0.01);
    }
    void beginFlight() {
        takeOff();
        // The measuring takes 300 frames, and a hit must not end the flight meanwhile. It has to
        // be off again before a crash is wanted.
        game->player->godMode = true;
        scene->seconds(2);
    }

private:
    double firstSway_ = 0;
};

TEST_F(GameAMonthLater, PlaneAndLandscapeMoveAsOnTheFirstDay) {
    launch();
    beginFlight();
    expectFirstDay("on the first day");
    letAMonthPass();
    expectFirstDay("a month later");
    press(Key::Escape, 3);
    ASSERT_TRUE(game->gameIsPaused);
    press(Key::Escape, 4);
    ASSERT_FALSE(game->gameIsPaused);
    expectFirstDay("after a pause");
    game->player->godMode = false;
    crash();
    tap("GameOverMenu/Row/Restart", 4);
    // This month passes between the restart and the take-off, so the second flight begins with
    // clocks that are already late.
    letAMonthPass();
    beginFlight();
    expectFirstDay("in the second flight");
}

// Two pictures of the same moment are compared, one before and one after the ground is sent five
// laps of 132 units ahead. The frame that draws the second one also brings the ground back.
TEST_F(GameAMonthLater, NobodySeesTheLandscapeBeginItsNextLap) {
    launch();
    beginFlight();
    game->menuController->turnShakeOffWasPressed();
    Input::feed(Touched{1, TouchPhase::began, {640, 200}});  // the charge shakes the camera, too
    Screen::open(Screen::Kind::picture, 640, 360);
    for (const std::string name : {"western", "space", "city", "isle", "forest", "cny", "hopsey"}) {
        SCOPED_TRACE(name);
        game->terrain->replaceTerrainFromTable(name + "_terrain_table");
        scene->seconds(3);
        const Picture before = picture();
        shiftGround(132 * 5);
        const Picture after = picture();
        // Without this the pictures could agree merely because the ground was never brought back.
        EXPECT_LT(std::fabs(ground().position().z), 132);
        int changed = 0, colours = 0;
        for (std::size_t i = 0; i < before.pixels().size(); ++i) {
            const Pixel one = before.pixels()[i], other = after.pixels()[i];
            // The three colour differences are summed, and up to 12 is let pass: 5, 4 and 3 do not
            // count, 5, 4 and 4 do.
            changed += std::abs(one.r - other.r) + std::abs(one.g - other.g) + std::abs(one.b - other.b) > 12;
            // Counts what differs from the first pixel. An empty picture would be equal to another
            // empty one, so of the 230400 pixels more than 100000 must stand out.
            colours += one != before.pixels()[0];
        }
        EXPECT_LT(changed, 500);  // sparks, which are never twice the same
        EXPECT_GT(colours, 100000);
    }
}

}  // namespace
}  // namespace game
