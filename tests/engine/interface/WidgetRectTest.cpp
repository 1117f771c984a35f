/*
 * Checks how a WidgetRect turns anchors, pivot, position and extra size into a place on the
 * screen, and how a Canvas picks its size in units. The tests set the fields directly and compare
 * corners in pixels, or run frames after the object or the screen has changed. The screen is
 * shared by everything, so reopening it reaches a stage that is already built.
 */
#include "engine/interface/WidgetRect.h"

#include "engine/interface/Stage.h"

namespace engine {
namespace {

TEST(WidgetRect, HangsOnItsAnchors) {
    const struct {
        const char* name;
        Vector2 lowerAnchor, upperAnchor, pivot, position, extraSize;
        // In the corner row the upper right corner hangs at 400 - 10 = 390 and 200 - 20 = 180.
        // Taking off 100 and 50 leaves 290 and 130, in pixels 580 and 260. Between anchors that
        // are apart, the extra size is added to their distance: 400 - 20 = 380 units, or 760
        // pixels.
        Rect pixels;
    } rows[] = {
        {"in the middle", {0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {100, 50}, {300, 150, 200, 100}},
        {"in a corner", {1, 1}, {1, 1}, {1, 1}, {-10, -20}, {100, 50}, {580, 260, 200, 100}},
        {"filling all", {0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {0, 0, 800, 400}},
        {"with a margin", {0, 0}, {1, 1}, {0, 0}, {10, 20}, {-20, -40}, {20, 40, 760, 320}},
        {"along the top", {0, 1}, {1, 1}, {0.5f, 1}, {0, 0}, {0, 30}, {0, 340, 800, 60}},
    };
    Stage stage;
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        WidgetRect* rect = stage.add<WidgetRect>({}, stage.canvas);
        rect->lowerAnchor = row.lowerAnchor, rect->upperAnchor = row.upperAnchor;
        rect->pivot = row.pivot, rect->extraSize = row.extraSize;
        rect->setAnchoredPosition(row.position);
        EXPECT_EQ(Stage::boxOf(*rect), row.pixels);

        const Vector2 lower = rect->lowerOffset(), upper = rect->upperOffset();
        // Clears the offsets in between, so that setting them again has to restore both place and
        // size.
        rect->setOffsets({0, 0}, {0, 0});
        rect->setOffsets(lower, upper);
        EXPECT_EQ(Stage::boxOf(*rect), row.pixels);
    }
}

TEST(WidgetRect, MovingTheObjectMovesTheWidget) {
    Stage stage;
    WidgetRect* panel = stage.add<WidgetRect>({}, stage.canvas);
    panel->lowerAnchor = panel->upperAnchor = {0, 0};
    panel->setAnchoredPosition({50, 50});
    // The object's position counts from the middle of the canvas, the anchored one from the lower
    // left corner: 50 - 200 and 50 - 100.
    EXPECT_EQ(panel->object().localPosition(), Vector3(-150, -50, 0));

    panel->object().setLocalPosition({0, -400, 0});  // out of the screen, twice its height
    // Read before any frame has run, so it has to follow the object at once: 0 + 200 and -400 +
    // 100.
    EXPECT_EQ(panel->anchoredPosition(), Vector2(200, -300));
    stage.frames(2);
    EXPECT_EQ(panel->object().localPosition(), Vector3(0, -400, 0));

    const auto before = panel->changes();
    // Asking must not count as a change itself.
    EXPECT_EQ(panel->changes(), before);
    Screen::open(Screen::Kind::none, 1600, 400);  // wider: the widget stays where it hangs
    stage.frames(1);
    EXPECT_EQ(panel->anchoredPosition(), Vector2(200, -300));
    EXPECT_NE(panel->changes(), before);
}

TEST(Canvas, FitsItsReferenceSizeToTheScreen) {
    const struct {
        int width, height;
        // At 0 the width sets the scale, at 1 the height. In between the two are blended by
        // powers: 1600 / 400 = 4 and 400 / 200 = 2 give the root of 8, about 2.83, and 1600 / 2.83
        // is about 565.69.
        float matchHeight;
        Vector2 size;
    } rows[] = {
        {800, 400, 0, {400, 200}},
        {800, 800, 0, {400, 400}},
        {800, 800, 1, {200, 200}},
        {1600, 400, 0.5f, {565.69f, 141.42f}},
    };
    Stage stage;
    for (const auto& row : rows) {
        Screen::open(Screen::Kind::none, row.width, row.height);
        const Ref<Canvas> canvas = stage.canvas->component<Canvas>();
        canvas->matchHeight = row.matchHeight;
        stage.frames();
        EXPECT_NEAR(canvas->rect().width(), row.size.x, 0.01f);
        EXPECT_NEAR(canvas->rect().height(), row.size.y, 0.01f);
    }
}

}  // namespace
}  // namespace engine
