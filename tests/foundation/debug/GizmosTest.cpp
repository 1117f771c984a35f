/*
 * Draws shapes and compares the number of lines and the size of the box around them with what is
 * expected. Gizmos and debug drawing both end up in the one shared list of lines, which is emptied
 * as frames pass, so a test has to look at the list before it runs the scene on.
 */
#include "foundation/debug/Gizmos.h"

#include "TestScene.h"
#include "engine/draw/effects/DebugLines.h"
#include "foundation/debug/DebugExtensions.h"
#include "foundation/debug/GizmoExtensions.h"
#include "toolkit/geometry/shapes/QZBounds.h"
#include "toolkit/geometry/shapes/QZRect.h"

namespace game {
namespace {

struct GizmosTest : testing::Test {
    // Runs once the scene member exists. The switch is shared and one test turns it off, so each
    // test begins by turning it on.
    GizmosTest() { Gizmos::current().show(true); }

    const std::vector<DebugLines::Line>& lines() { return DebugLines::current().lines(); }
    /// Of all that was drawn since the last call.
    Bounds drawn() {
        // Starts as a box without size at the first point and grows from there; at() throws if
        // nothing was drawn.
        Bounds around{lines().at(0).from, {}};
        for (const auto& line : lines()) around.include(line.from), around.include(line.to);
        // Lets a frame pass so that the next shape starts with an empty list.
        scene.frames();
        return around;
    }

    TestScene scene;
};

TEST_F(GizmosTest, ShapesHaveTheirSize) {
    using namespace GizmoExtensions;
    const Vector3 at{5, 0, 0};
    const struct {
        const char* name;
        std::function<void()> draw;
        size_t lines;
        Vector3 size;
    } rows[] = {
        {"cross", [&] { DrawCross(at, 2); }, 3, {4, 4, 4}},
        {"arrow", [&] { DrawArrow(at, {}, 2); }, 7, {4, 0, 4}},
        {"triangle", [&] { DrawTriangle(at, {}, 2); }, 3, {4, 0, 4}},
        {"square", [&] { DrawSquare(at, {}, 2); }, 4, {2, 2, 0}},
        {"block", [&] { DrawBlock(at, Quaternion::euler(0, 90, 0), 2); }, 6, {2, 0, 2}},
        {"nothing left of it", [&] { DrawArrow(at, {}, 0); }, 7, {0, 0, 0}},
        {"box",
         [&] {
             // The second vector holds half sizes, so 1, 2, 3 gives a box of 2, 4, 6.
             DrawBounds({at, {1, 2, 3}});
         },
         12,
         {2, 4, 6}},
        {"rectangle",
         [&] {
             // Turned by 90 degrees, a rectangle of 2 by 4 measures 4 by 2.
             DrawQZRect({0, 0, 2, 4, 90});
         },
         4,
         {4, 2, 0}},
        {"square on the ground",
         [&] {
             // The square lies flat, so the height of 9 is ignored.
             DrawWireSquare(at, {2, 9, 3});
         },
         4,
         {2, 0, 3}},
        {"upright square",
         [&] {
             DrawWireSquareXY(at, {2, 3, 0}, nullptr);
         },
         4,
         {2, 3, 0}},
        {"circle", [&] { DrawWireCircle(at, 1); }, 8, {2, 2, 0}},
        {"circle on the ground", [&] { DrawWireCircleXZ(at, 1); }, 24, {2, 0, 2}},
        {"dashes",
         [&] {
             // Dashes run from 0 to 0.25 and from 0.5 to 0.75; the line ends with a gap, so the
             // box is 0.75 long.
             DrawDashedLine({}, {1, 0, 0}, 0.25f, 0.25f);
         },
         2,
         {0.75f, 0, 0}},
        {"a dash too long",
         [&] {
             // The dash is cut off at the end of the line instead of reaching 2.
             DrawDashedLine({}, {1, 0, 0}, 2, 0.25f);
         },
         1,
         {1, 0, 0}},
        {"a dash without length",
         [&] {
             // Steps of no length would never reach the end, so the line is drawn in one piece.
             DrawDashedLine({}, {1, 0, 0}, 0, 0);
         },
         1,
         {1, 0, 0}},
    };
    for (const auto& row : rows) {
        row.draw();
        // The count has to come first, because drawn() empties the list.
        EXPECT_EQ(lines().size(), row.lines) << row.name;
        EXPECT_LT(distance(drawn().size(), row.size), 1e-5f) << row.name;
    }
}

TEST_F(GizmosTest, ComponentsDrawWhileTheyAreShown) {
    auto* volume = scene.add<Tessera::QZBounds>({{"type", "Sphere"}, {"radius", 2}});
    Gizmos::current().selected = volume->object();
    // Makes the components draw themselves; a sphere of radius 2 is 4 wide in each direction.
    Gizmos::current().frameBegins();
    EXPECT_LT(distance(drawn().size(), {4, 4, 4}), 1e-5f);

    Gizmos::current().show(false);
    scene.frames();
    Gizmos::current().frameBegins();
    // While gizmos are hidden, a direct call draws nothing either.
    GizmoExtensions::DrawCross(volume->object(), 1);
    EXPECT_TRUE(lines().empty());
}

TEST_F(GizmosTest, AxesHaveTheirColors) {
    GizmoExtensions::DrawAxis(scene.object("it"), 3);
    ASSERT_EQ(lines().size(), 3u);
    EXPECT_EQ(lines()[0].to, Vector3(0, 0, 3));
    EXPECT_EQ(lines()[0].color, Color::blue);
    EXPECT_EQ(Gizmos::current().color, Color::red);
}

TEST_F(GizmosTest, DebugLinesStandForTheirTime) {
    DebugExtensions::DrawCross({}, 1, Color::red, 0.5f);
    // After 0.25 of its 0.5 seconds the cross still stands; the next step brings the time to 0.75
    // and it is gone.
    scene.frames(1, 0.25);
    EXPECT_EQ(lines().size(), 3u);
    scene.frames(1, 0.5);
    EXPECT_TRUE(lines().empty());

    // Texts logged between begin and end are gathered and come out as one entry, each with its own
    // line break.
    DebugExtensions::BeginBuffer();
    DebugExtensions::LogBuffer("a");
    DebugExtensions::LogBuffer("b");
    DebugExtensions::EndBuffer();
    EXPECT_EQ(scene.log, std::vector<std::string>{"a\nb\n"});
    // Switches off logging and drawing alike, so the log keeps its single entry.
    DebugExtensions::active = false;
    DebugExtensions::Log("silent");
    DebugExtensions::DrawCross({}, 1, Color::red);
    EXPECT_EQ(scene.log.size(), 1u);
    EXPECT_TRUE(lines().empty());
}

}  // namespace
}  // namespace game
