/*
 * Plays a ball against a paddle, a wall and a zone in two dimensions, measured in pixels. The
 * scene is built from text, and tests then change velocity, gravity or placement directly before
 * running fixed steps of a fiftieth of a second. Results are read from the ball's position and
 * velocity and from the names of the things each side touched.
 */
#include "engine/physics/Physics2D.h"

#include "TestScene.h"
#include "engine/physics/Body2D.h"
#include "engine/physics/BoxCollider2D.h"
#include "engine/physics/CircleCollider2D.h"

namespace engine {
namespace {

class Touches : public Component {
public:
    std::string seen;
    void contactBegan2D(Collider2D& other) override { seen += "+" + other.object().name; }
};
COMPONENT(Touches) {}

/// A ball above a paddle on a screen of 1280 by 720.
struct BallScene : TestScene {
    BallScene() {
        SceneObject* built = build(R"(
object Ball
    position 640 500 0
    Touches
    CircleCollider2D
        radius 20
        bounce 1
        friction 0
    Body2D
        gravityScale 100
object Paddle
    position 640 100 0
    Touches
    BoxCollider2D
        size 200 40
        friction 0
    Body2D
        kinematic yes
)");
        // The built object is the ball, the first in the text, so the paddle has to be looked up
        // by name.
        ball = built->component<Body2D>();
        paddle = world.find("Paddle")->component<Body2D>();
        touches = built->component<Touches>();
    }
    void steps(int count) { frames(count, Time::kStep); }
    Body2D *ball, *paddle;
    Touches* touches;
};

TEST(Physics2D, ABallBouncesAsHighAsItFell) {
    BallScene scene;
    float highest = 0;
    for (int i = 0; i < 3000; ++i) {  // a minute
        scene.steps(1);
        const float y = scene.ball->object().position().y;
        // Resting on the paddle the ball's centre is at 100 + 20 + 20 = 140. A ball below 110 has
        // sunk in too far or fallen through.
        EXPECT_GT(y, 110);
        // Only about the last four seconds count, so height lost or gained little by little over
        // the minute would show.
        if (i > 2800) highest = std::max(highest, y);
    }
    EXPECT_NEAR(highest, 500, 10);
    EXPECT_NEAR(scene.ball->object().position().x, 640, 1);
    // One touch adds the seven characters of "+Paddle", so this asks for more than 20 bounces.
    EXPECT_GT(scene.touches->seen.size(), 7 * 20u) << "told of each bounce";
}

TEST(Physics2D, APaddleStrikesTheBallAndStaysWhereItIsPut) {
    BallScene scene;
    scene.ball->gravityScale = 0;
    scene.ball->object().setPosition({640, 200, 0});
    for (int i = 1; i <= 30; ++i) {  // 500 pixels per second
        scene.paddle->object().setPosition({640, 100 + 10 * float(i), 0});
        scene.steps(1);
    }
    EXPECT_EQ(scene.paddle->object().position(), Vector3(640, 400, 0));
    // A paddle moved by hand counts as moving at 10 pixels per step, or 500 per second. A ball at
    // rest with bounce 1 leaves at twice that speed, 1000, and so outruns the paddle and is
    // touched once.
    EXPECT_NEAR(scene.ball->velocity.y, 1000, 1);
    EXPECT_EQ(scene.touches->seen, "+Paddle");
    EXPECT_EQ(scene.paddle->object().component<Touches>()->seen, "+Ball");

    scene.ball->velocity = {};
    // Going inactive around the move breaks the path: the jump of 300 pixels must not count as a
    // stroke, so the ball's velocity stays exactly zero.
    scene.paddle->object().setActive(false);
    scene.paddle->object().setPosition({640, 700, 0});  // to the other side, but not on the way through
    scene.paddle->object().setActive(true);
    scene.steps(2);
    EXPECT_EQ(scene.ball->velocity, Vector2());
}

TEST(Physics2D, WhatIsScaledToNothingIsNotThere) {
    BallScene scene;
    // A height of zero leaves the paddle without any area, so the ball falls past it and no touch
    // is told.
    scene.paddle->object().setLocalScale({1, 0, 1});
    scene.steps(60);
    EXPECT_LT(scene.ball->object().position().y, 0);
    EXPECT_EQ(scene.touches->seen, "");
}

TEST(Physics2D, AZoneLetsPassAndAWallDoesNot) {
    BallScene scene;
    scene.build("object Zone\n    position 640 300 0\n    BoxCollider2D\n        letsPass yes\n");
    SceneObject& wall = *scene.build("object Wall\n    position 5 300 0\n    BoxCollider2D\n        size 10 2000\n");
    scene.ball->gravityScale = 0;
    scene.ball->object().setPosition({800, 300, 0});
    scene.ball->velocity = {-1000, 0};
    scene.steps(50);  // to the wall and nearly back to the zone
    EXPECT_EQ(scene.touches->seen, "+Zone+Wall");
    // The ball turns when its centre is at 30, the wall's face at 10 plus the radius of 20. Of the
    // 1000 pixels travelled, 770 lead there and 230 back, which gives 260.
    EXPECT_NEAR(scene.ball->object().position().x, 30 + 1000 - 770, 5);
    // This carries the wall across the ball, which is at about 260. The expected order, zone
    // before wall, shows that the jump itself is no touch. The ball then turns near 1175 and is
    // heading left again when the steps end.
    wall.setPosition({1200, 300, 0});
    scene.steps(50);
    EXPECT_EQ(scene.touches->seen, "+Zone+Wall+Zone+Wall");
    EXPECT_LT(scene.ball->velocity.x, -999);
}

TEST(Physics2D, APausedBallKeepsItsPlaceAndGoesOn) {
    BallScene scene;
    scene.steps(20);
    // The velocity is put aside and zeroed for the pause, then given back once the body is no
    // longer kinematic.
    const Vector2 velocity = std::exchange(scene.ball->velocity, {});
    const Vector3 place = scene.ball->object().position();
    scene.ball->kinematic = true;
    scene.steps(20);
    EXPECT_EQ(scene.ball->object().position(), place);
    scene.ball->kinematic = false;
    scene.ball->velocity = velocity;
    scene.steps(1);
    // One step after the pause the ball has moved on by its old velocity. The pixel of slack
    // leaves room for what gravity adds in that step.
    EXPECT_NEAR(scene.ball->object().position().y, place.y + velocity.y * Time::kStep, 1);
}

}  // namespace
}  // namespace engine
