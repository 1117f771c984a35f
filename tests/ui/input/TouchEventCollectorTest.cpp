/*
 * Checks how touches on the collector start a run and steer the ship. arm() brings the touch panel
 * in with no run going and no finger down; after that a test calls touchDown and touchUp itself
 * and counts FirstPlayerInputNotification. For steering, the pointer is fed as mouse input in
 * parts of the view, and the ship's place is compared after it had time to follow.
 */
#include "ui/input/TouchEventCollector.h"

#include "player/ShipScene.h"

namespace game {
namespace {

struct TouchEventCollectorTest : ShipScene {
    /// As when the panel for touches comes in at the hangar.
    void arm() {
        game->playerIsActive = false;
        collector->touchIsDown = steering->fingerDown = false;
        post("GameTouchInputWillMoveInNotification");
    }
    /// In the view, from 0 to 1.
    void point(float x, float y) {
        const Vector3 pixels = game->mainCamera->viewportToScreen({x, y, 0});
        Input::feed(MouseMoved{{pixels.x, pixels.y}, {1, 0}});
    }
    void press(bool down) { Input::feed(MousePressed{MouseButton::left, down}); }
};

TEST_F(TouchEventCollectorTest, TheFirstTouchStartsTheRunOnce) {
    int starts = 0;
    count("FirstPlayerInputNotification", starts);
    // A touch at 0.2 is kept: nothing has started by 0.45, but the run has by 0.55. One at 0.6
    // comes after that wait and starts the run at once, while the time before it starts nothing.
    const struct { double touched, early, late; } rows[] = {{0.2, 0.45, 0.55}, {0.6, 0.55, 0.61}};  // seconds
    for (const auto& [touched, early, late] : rows) {
        SCOPED_TRACE(touched);
        starts = 0;
        arm();
        collector->touchUp();  // of the touch that led here
        scene.seconds(touched);
        if (touched > early) { EXPECT_EQ(starts, 0); }
        collector->touchDown();
        collector->touchUp();
        // A second touch during the wait must not lead to a second start, so the count stays at 1.
        collector->touchDown();
        if (touched < early) {
            scene.seconds(early - touched);
            EXPECT_EQ(starts, 0);
            scene.seconds(late - early);
        }
        EXPECT_EQ(starts, 1);
    }
}

TEST_F(TouchEventCollectorTest, NoRunStartsInTheMiddleOfOne) {
    int starts = 0;
    count("FirstPlayerInputNotification", starts);
    arm();
    game->playerIsActive = true;
    collector->touchDown();
    arm();
    post("PlayerShouldContinueNotification");
    collector->touchDown();
    // Longer than the 0.55 seconds by which a kept touch would have started a run.
    scene.seconds(1);
    EXPECT_EQ(starts, 0);
}

TEST_F(TouchEventCollectorTest, AFingerThatIsDownWhenThePanelLeavesCountsAsLifted) {
    arm();
    game->playerIsActive = true;
    collector->touchDown();
    post("GameTouchInputWillMoveOutNotification");
    EXPECT_FALSE(collector->touchIsDown);
    EXPECT_FALSE(steering->fingerDown);
}

TEST_F(TouchEventCollectorTest, TheShipFollowsThePointerWithinTheScreen) {
    post("GameTouchInputWillMoveInNotification");
    point(0.5f, 0.5f);
    press(true);
    scene.frames();
    collector->touchDown();
    // Across, 0.75 gives (0.75 - 0.5) * 18 = 4.5, while 0.99 would give 8.82 and is held at 7.2.
    // The last coordinate falls as the first grows, plus 0.5 and 1.5 times the height: -4.5 + 0.5
    // + 0.375 = -3.625 for the first row.
    const struct {
        float x, y;
        Vector3 place;
    } rows[] = {
        {0.75f, 0.25f, {4.5f, 1, -4.5f + 0.5f + 0.25f * 1.5f}},
        {0.99f, 0.02f, {7.2f, 1, -7.2f + 0.5f + 0.02f * 1.5f}},  // how far ahead it flies tells the finger itself
    };
    for (const auto& [x, y, expected] : rows) {
        SCOPED_TRACE(x);
        point(x, y);
        scene.seconds(1.5);
        EXPECT_NEAR(distance(place(), expected), 0, 0.05f);
    }
    scene.object("Wall").setPosition({0, 3, 0});
    // With the button up, the pointer may go anywhere and the ship keeps the place of the last
    // row.
    press(false);
    point(0.2f, 0.8f);
    scene.seconds(0.5);
    EXPECT_NEAR(distance(place(), rows[1].place), 0, 0.05f);
}

}  // namespace
}  // namespace game
