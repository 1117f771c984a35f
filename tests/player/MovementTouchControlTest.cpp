/*
 * Steers the ship by finger, keys and stick and checks where it comes to rest, what a lifted
 * finger charges and what that does to the camera. Touches are handed directly to the steering,
 * while keys and sticks go through the input. The steering follows in the frames after that, so
 * each test lets some pass before it looks. Changed preferences take effect through a
 * notification, which has to be posted after the value is set.
 */
#include "player/MovementTouchControl.h"

#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "player/ShipScene.h"

namespace game {
namespace {

struct MovementTouchControlTest : ShipScene {
    /// For this long, in frames of that length.
    void fly(double time, double frame = 1 / 60.0) { scene.frames(int(time / frame + 0.5), frame); }
    void hold(Key key, bool down) { Input::feed(KeyMoved{key, down}); }
};

// The lead grows with the finger's height on the screen from 0.5 to 2 and no further: half way up
// it is 0.5 + 0.5 * 1.5 = 1.25, so the ship stops at z = -0.75.
TEST_F(MovementTouchControlTest, TheShipFliesAheadOfTheFinger) {
    const struct { float height, ahead; } rows[] = {{0, 0.5f}, {0.5f, 1.25f}, {1, 2}, {1.7f, 2}};
    for (const auto& [height, ahead] : rows) {
        SCOPED_TRACE(height);
        steering->touchDown();
        steering->moveToPosition({3, 1, -2}, {0.5f, height, 9});
        fly(2);
        EXPECT_NEAR(place().x, 3, 0.01f);
        EXPECT_NEAR(place().z, -2 + ahead, 0.01f);
        steering->touchUp();
    }
}

// The first drag only fixes the distance: finger at (-5, -4) and ship at (0, 0) differ by (5, 4).
// The finger at (-3, -5) then means (2, -1), and at 20 it would mean x = 25, which is held at the
// edge, 7.2.
TEST_F(MovementTouchControlTest, InRelativeModeTheShipKeepsItsDistanceAndStaysOnTheScreen) {
    preferences().setInt("DirectControl", 0);
    post("ControlStylePreferencesDidChangeNotification");
    const auto drag = [&](float x, float z) {
        steering->moveToPosition({x, 1, z}, {0.5f, 0.5f, 9});
        scene.frames();
    };
    steering->touchDown();
    drag(-5, -4);
    EXPECT_NEAR(distance(place(), {0, 1, 0}), 0, 0.05f);
    drag(-3, -5);
    EXPECT_NEAR(distance(place(), {2, 1, -1}), 0, 0.05f);
    drag(20, -4);
    EXPECT_NEAR(distance(place(), {7.2f, 1, 0}), 0, 0.05f);
    steering->touchUp();
    steering->touchDown();  // somewhere else: a new distance
    drag(0, 0);
    EXPECT_NEAR(distance(place(), {7.2f, 1, 0}), 0, 0.05f);
}

TEST_F(MovementTouchControlTest, ALiftedFingerChargesMissiles) {
    const struct {
        double lifted;
        int missiles;
    } rows[] = {{1.2, 0}, {1.95, 0}, {2.2, 4}, {2.8, 6}};
    for (const auto& [lifted, missiles] : rows) {
        SCOPED_TRACE(lifted);
        steering->touchDown();
        scene.frames();
        steering->touchUp();
        fly(lifted);
        // Missiles left from the row before must not be counted.
        steering->fingerUpGun->missileCount = 0;
        steering->touchDown();
        const int before = shotCount();
        steering->updateWhileAlive();
        // The update may already have fired some, so those in the air are added to those still
        // waiting in the gun.
        EXPECT_EQ(steering->fingerUpGun->missileCount + shotCount() - before, missiles);
        EXPECT_EQ(steering->fingerUptime, 0);
        steering->fingerUpGun->object().setActive(false);
    }
}

TEST_F(MovementTouchControlTest, NothingChargesWhileTheShipIsProtected) {
    const float charged = steering->fingerUptime;
    ship->setUnbreakable(true);
    fly(3);
    EXPECT_EQ(steering->fingerUptime, charged);
}

// Whatever ends the charge, the camera must be back exactly where it was, not just near it. A
// charge of 1.5 seconds moves the camera but is too short for missiles.
TEST_F(MovementTouchControlTest, TheCameraComesToRestAfterEveryCharge) {
    SceneObject& camera = game->mainCamera->object();
    const Vector3 rest = shaker->restingPlace();
    const struct {
        const char* name;
        std::function<void()> end;
    } rows[] = {
        {"a touch", [&] { steering->touchDown(); }},
        {"a pause",
         [&] {
             post("PauseGameNotification");
             game->gameIsPaused = true;
         }},
        {"protection",
         [&] {
             game->gameIsPaused = false;
             ship->setUnbreakable(true);
         }},
        {"a new run", [&] { post("GameShouldClearNotification"); }},
    };
    for (const auto& [name, end] : rows) {
        SCOPED_TRACE(name);
        // Undoes what the end of the previous row has left behind; under protection nothing would
        // charge.
        ship->setUnbreakable(false);
        game->gameIsPaused = false;
        steering->touchDown();
        scene.frames();
        post("cameraShakeNotification");
        scene.frames(2);  // the charge begins while the camera still shakes
        steering->touchUp();
        fly(1.5);
        EXPECT_NE(camera.localPosition(), rest);
        end();
        scene.frames();
        EXPECT_EQ(camera.localPosition(), rest);
    }
}

TEST_F(MovementTouchControlTest, NoChargeShakesTheCameraOfAPlayerWhoDoesNotLikeIt) {
    for (const bool likesIt : {false, true}) {
        preferences().setInt("CameraShakeEnabled", likesIt);
        post("CameraShakePreferencesDidChangeNotification");
        steering->touchDown();
        scene.frames();
        steering->touchUp();
        fly(1.5);
        EXPECT_EQ(game->mainCamera->object().localPosition() != shaker->restingPlace(), likesIt);
    }
}

// The window changes shape during the charge, so the camera must return to its new resting place
// and not to the one from the beginning of the charge.
TEST_F(MovementTouchControlTest, AChargeLeavesTheCameraWhereANewWindowShapePutsIt) {
    steering->touchUp();
    fly(1.5);
    const Vector3 before = shaker->restingPlace();
    Screen::open(Screen::Kind::none, 1000, 2167);
    fly(0.5);
    // If both places were the same, the last check would prove nothing.
    ASSERT_NE(shaker->restingPlace(), before);
    steering->touchDown();
    scene.frames();
    EXPECT_EQ(game->mainCamera->object().localPosition(), shaker->restingPlace());
}

TEST_F(MovementTouchControlTest, KeysFlyAsFastAtAnyFrameRate) {
    for (const double frame : {1 / 120.0, 1 / 60.0, 1 / 30.0}) {
        SCOPED_TRACE(frame);
        hold(Key::RightArrow, true);
        // Lets the ship gain its speed first; the tenth of a second after that is measured.
        fly(0.4, frame);
        const float from = place().x;
        fly(0.1, frame);
        EXPECT_NEAR((place().x - from) / 0.1f, 12, 1.5f);
        hold(Key::RightArrow, false);
        fly(1, frame);
        // Both are set, or the ship would fly back to its old destination. From -6 the half second
        // at 12 a second ends near 0, well before the edge.
        ship->object().setPosition({-6, 1, 0});
        steering->destinationPosition = {-6, 1, 0};
    }
}

TEST_F(MovementTouchControlTest, KeysAndSticksStopAtTheEdgeOfTheScreen) {
    hold(Key::UpArrow, true);
    hold(Key::LeftArrow, true);
    fly(3);
    EXPECT_NEAR(distance(place(), {-7.2f, 1, 7.2f}), 0, 0.05f);
    // The keys are released first, so that the stick alone brings the ship to the opposite corner.
    hold(Key::UpArrow, false);
    hold(Key::LeftArrow, false);
    Input::feed(ControllerPlugged{1, ControllerModel::XboxOne, "Pad"});
    Input::feed(StickMoved{1, Control::leftStickUp, {1, -1}});
    fly(3);
    EXPECT_NEAR(distance(place(), {7.2f, 1, -7.2f}), 0, 0.05f);
}

// A touch in the hangar does not move the ship but is not forgotten: once the game begins, the
// ship flies to that finger without a new touch. The finger is at height 0, so the lead is 0.5 and
// z is 2.5.
TEST_F(MovementTouchControlTest, TheFirstTouchLeadsFromTheHangarIntoTheGame) {
    post("PlayerShouldMoveToFitoutPosition");
    scene.seconds(0.5);
    EXPECT_NEAR(place().z, -3, 0.01f);
    steering->touchDown();
    steering->moveToPosition({4, 1, 2}, {0.5f, 0, 9});
    scene.seconds(0.2);
    EXPECT_NEAR(place().z, -3, 0.01f) << "nothing steers in the hangar";
    post("FirstPlayerInputNotification");
    scene.seconds(1.5);
    EXPECT_FALSE(steering->ignoreInput);
    EXPECT_TRUE(ship->fingerIsDown);
    EXPECT_NEAR(distance(place(), {4, 1, 2.5f}), 0, 0.05f);
}

}  // namespace
}  // namespace game
