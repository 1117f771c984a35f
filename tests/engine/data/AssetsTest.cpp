/*
 * Checks how scene text becomes assets, blueprints and objects. The test component has fields of
 * many kinds, such as an enum, a color, records, references, a curve and calls, and registers them
 * by name so that the text can set them. A test hands over blueprints with content(), builds a
 * scene with build() and reads the fields of the result. The last test feeds in faulty lines and
 * expects an exact message while the rest is still built.
 */
#include "TestScene.h"

#include "engine/core/Calls.h"

namespace engine {
namespace {

// The values have a gap (0, 5, 6), so a name has to be turned into its value and not into its
// position in the list.
ENUM(Mood, calm, angry = 5, furious);

struct Phase {
    std::string name;
    float length = 1;
    Ref<SceneObject> target;
};
RECORD(Phase) {
    FIELD(name);
    FIELD(length);
    FIELD(target);
}

class Tune : public Asset {
public:
    int notes = 0;
};
ASSET(Tune) { FIELD(notes); }

class Robot : public Component {
public:
    Mood mood = Mood::calm;
    Vector3 aim;
    Color paint;
    std::vector<Phase> phases;
    std::vector<Ref<Robot>> friends;
    Ref<SceneObject> shot;
    Ref<Tune> tune;
    Curve rise;
    CallList clicks;
    int presses = 0;
    void press(int times) { presses += times; }
};
COMPONENT(Robot) {
    FIELD(mood);
    FIELD(aim);
    FIELD(paint);
    FIELD(phases);
    FIELD(friends);
    FIELD(shot);
    FIELD(tune);
    FIELD(rise);
    FIELD(clicks);
    MESSAGE(press);
}

TEST(Assets, ASceneIsBuiltAsItIsWritten) {
    TestScene scene;
    // Runner stands before Walker, on which it is based, so the order of blueprints must not
    // matter. Both write an object Arm, which has to come out as one child and not as two.
    scene.content(R"(
Tune march
    notes 12
blueprint Shot
    position 0 0 1
blueprint Runner @Walker
    Robot
        aim 9 9 9
    object Arm
        position 2 0 0
blueprint Walker
    Robot
        mood FURIOUS
        shot @Shot
        tune march
    object Arm
        position 1 0 0
)");
    // Left takes mood, shot and tune from Walker and adds its own fields. It names /Right and
    // Arm/Hand before either is written, so references can be resolved only after the objects
    // exist. In friends and clicks the dot stands for the object itself.
    SceneObject* first = scene.build(R"(
# A comment
object Left @Walker
    position 0 1 2
    Robot
        aim 1 2 3
        paint #ff8000
        rise 0 0, 1 1
        friends /Right, .
        clicks . press 3
        phases
            -
                name wake up
                target Arm/Hand
            - 
                length 2.5
    object Arm
        object Hand
object Right
    Robot
)");
    ASSERT_TRUE(first);
    const Ref<Robot> robot = first->component<Robot>();
    EXPECT_EQ(first->name, "Left");
    EXPECT_EQ(robot->mood, Mood::furious);
    EXPECT_EQ(robot->shot->name, "Shot");
    EXPECT_TRUE(robot->shot->isBlueprint());
    EXPECT_EQ(robot->tune->notes, 12);
    EXPECT_EQ(robot->aim, Vector3(1, 2, 3));
    // The green part is hex 80, 128 of 255, or about 0.502.
    EXPECT_NEAR(robot->paint.g, 0.5f, 0.01f);
    EXPECT_NEAR(robot->rise(0.5f), 0.5f, 1e-5f);
    ASSERT_EQ(robot->friends.size(), 2u);
    EXPECT_EQ(robot->friends[1], robot);
    ASSERT_EQ(robot->phases.size(), 2u);
    EXPECT_EQ(robot->phases[0].name, "wake up");
    // Left stands at (0, 1, 2), the Arm from the blueprint adds (1, 0, 0), and Hand has no offset,
    // which gives (1, 1, 2).
    EXPECT_EQ(robot->phases[0].target->position(), Vector3(1, 1, 2));
    EXPECT_EQ(robot->phases[1].length, 2.5f);
    const Ref<Robot> runner = Assets::current().blueprint("Runner")->component<Robot>();
    EXPECT_EQ(runner->mood, Mood::furious);
    EXPECT_EQ(runner->aim, Vector3(9, 9, 9));
    EXPECT_EQ(runner->object().children().size(), 1u);
    EXPECT_TRUE(runner->object().isBlueprint());
    robot->clicks();
    EXPECT_EQ(robot->presses, 3);
}

TEST(Assets, ACallFindsWhoAnswersAbove) {
    TestScene scene;
    SceneObject* top = scene.build(R"(
object Top
    Robot
    object Middle
        object Button
            Robot
                clicks ^ press 2
)");
    // The ^ sends the call upwards: Middle has no Robot, so Top is the one to answer.
    top->find("Middle/Button")->component<Robot>()->clicks();
    EXPECT_EQ(top->component<Robot>()->presses, 2);
}

TEST(Assets, WhatIsWrongIsNamedAndTheRestIsBuilt) {
    const struct {
        const char *line, *error;
    } rows[] = {
        {"    Robbot", "test.scene:2: X: there is no component type \"Robbot\""},
        {"    Robot\n        mod angry", "test.scene:3: Robot has no field \"mod\""},
        {"    Robot\n        mood happy", "test.scene:3: \"happy\" is none of calm, angry, furious"},
        {"    Robot\n        aim 1 2", "test.scene:3: aim: \"1 2\" is shorter than three numbers"},
        {"    Robot\n        tune polka", "test.scene:3: tune: there is no Tune \"polka\""},
        {"    Robot\n        shot @Ball", "test.scene:3: shot: there is no blueprint \"Ball\""},
        {"    Robot\n        friends Arm", "test.scene:3: friends: nothing stands at \"Arm\""},
        {"    layer sky", "test.scene:2: there is no layer \"sky\""},
        {"    object A @Loop", "the blueprint \"Loop\" is a part of itself"},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.error);
        TestScene scene;
        scene.content("blueprint Loop\n    object Inner @Loop\n");
        SceneObject* object = scene.build(std::string("object X\n") + row.line + "\n    tag kept\n");
        ASSERT_TRUE(object);
        EXPECT_EQ(object->tag, "kept");
        scene.expectError(row.error);
    }
}

}  // namespace
}  // namespace engine
