/*
 * Checks small components that move their object, by building a few lines of scene text, letting
 * time pass and comparing positions. The first test runs one table over many kinds of motion,
 * while the other two look at what must stay put: a sign that is shown again, and a tile whose
 * boat is moved.
 */
#include "TestScene.h"
#include "engine/core/Text.h"
#include "gameflow/GameController.h"

namespace game {

TEST(Motion, EachBringsItsObjectWhereItBelongs) {
    const struct {
        const char* lines;
        // Some can be worked out. A follow speed of 0.5 fits a thirtieth of the rest per frame,
        // 8.69 of 10 after 60 frames. A lerp of 3 stops at B instead of shooting past. Half a turn
        // at speed pi has a radius of 1 and ends 2 to the side. The floaty one is at the sine of
        // 1, 0.84.
        Vector3 afterASecond;
    } rows[] = {
        {"TransformFollower\n followTransform /A\n followSpeed 0.5", {8.69f, 0, 0}},
        {"TransformFollower\n followTransform /A\n followSpeed 0", {10, 0, 0}},
        {"TransformInbetweener\n followTransformA /A\n followTransformB /B\n lerp 3", {0, 0, 4}},
        {"TransformStretchbetweener\n followTransformA /A\n followTransformB /B", {5, 0, 2}},
        {"VJCustomMover\n angleOverTime\n  - 0 180\n axis 0 1 0\n speed 3.1416", {2, 0, -0.05f}},
        {"VJCustomMover", {0, 0, -10}},
        {"VJFloaty\n randomTweakage no", {0.84f, 0.84f, 0.84f}},
        {"TransformLookerAtter", {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.lines);
        TestScene scene;
        scene.add<GameController>();
        // The rows are indented by one space; seven more bring their fields to the depth below a
        // component.
        const SceneObject* mover = scene.build("object Mover\n    " + replaced(row.lines, "\n", "\n       ") +
                                               "\nobject A\n    position 10 0 0\nobject B\n    position 0 0 4");
        scene.seconds(1);
        EXPECT_LT(distance(mover->position(), row.afterASecond), 0.03f);
    }
}

TEST(Motion, AShakerComesBackToItsPlaceHoweverOftenItIsShown) {
    TestScene scene;
    SceneObject* sign = scene
                            .build(R"(
object Canvas
    Canvas
    object Sign
        WidgetRect
            position 30 40
        VJShakerCurve
            shakeDistance 0)")
                            ->children()
                            .at(0);
    scene.frames();
    const Vector3 place = sign->localPosition();
    // An offset that stayed behind at each showing would add up, and the exact comparison would
    // find it.
    for (int showing = 0; showing < 3; ++showing) {
        sign->setActive(false);
        sign->setActive(true);
        scene.frames();
        EXPECT_EQ(sign->localPosition(), place);
    }
}

TEST(Motion, APlacerMovesItsOwnParentAndLeavesTheTileAlone) {
    TestScene scene;
    SceneObject* tile = scene.build(R"(
object Tile
    position 50 0 0
    object Boat
        VJRandomPlacer
            placementMagnitude 2 0 0
)");
    // The boat lies one level deeper than it was written, under a parent of its own. That parent
    // is moved: the boat's local position stays zero while its place in the world changes.
    const SceneObject* boat = tile->children().at(0)->children().at(0);
    tile->broadcast("actitvateSecondaryTerrainFeatures");
    EXPECT_EQ(boat->localPosition(), Vector3());
    EXPECT_NE(boat->position().x, 50);
    EXPECT_NEAR(boat->position().x, 50, 2);
    EXPECT_EQ(tile->position(), Vector3(50, 0, 0));
}

}  // namespace game
