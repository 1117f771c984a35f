/*
 * Walks the focus through the screens of the running game and checks that an arrow key never
 * carries it past a usable button lying straight ahead. For every usable widget and each of the
 * four directions, expectNoLeap selects the widget, takes one step and compares the place reached
 * with all other widgets through liesBetween. The test calls it on the hangar, on the panels
 * opened from there, on the pause and after a crash, so each screen must be up and settled before
 * its call.
 */
#include <cmath>

#include "ui/ByHand.h"
#include "ui/input/NavigationMarks.h"

namespace game {
namespace {

/// Keys lead from button to button as the eye does.
class Focus : public ByHand {
protected:
    /// Whether somebody who looks from one widget towards another meets this one on the way.
    static bool liesBetween(const SceneObject& from, const SceneObject& each, const SceneObject& to, bool isUpOrDown) {
        const auto along = [&](const auto& place) { return isUpOrDown ? place.y : place.x; };
        const auto across = [&](const auto& place) { return isUpOrDown ? place.x : place.y; };
        const auto start = from.component<WidgetRect>()->worldCorners(),
                   met = each.component<WidgetRect>()->worldCorners();
        // Only the middle of the widget has to lie within the breadth of the starting one; a
        // neighbour that merely sticks into that strip is not in the way.
        const float place = across(middleOf(each)), size = along(met[2]) - along(met[0]);
        const float gap = along(middleOf(each)) - along(middleOf(from)),
                    way = along(middleOf(to)) - along(middleOf(from));
        // Measured from middle to middle: with the start at 0, the goal at 100 and a widget 20
        // long, one at 50 counts, since 50 > 10 and 50 + 10 < 100. One at 92 reaches to 102, level
        // with the goal, and does not. The product is positive only when both lie on the same
        // side.
        return place > across(start[0]) && place < across(start[2]) && gap * way > 0 && std::fabs(gap) > size / 2 &&
               std::fabs(gap) + size / 2 < std::fabs(way);
    }
    /// Down from the pilots, over their names, to where they are chosen.
    static bool isMainWay(const Selectable& from, const SceneObject& to) {
        return from.object().component<RedirectSubmitEvent>() && to.name == "PlayButton";
    }
    void expectNoLeap(const std::string& screen) {
        SCOPED_TRACE(screen);
        ASSERT_TRUE(PanelUINavigation::active());
        using enum MoveDirection;
        const std::pair<MoveDirection, Vector2> ways[] = {
            {up, {0, 1}}, {down, {0, -1}}, {left, {-1, 0}}, {right, {1, 0}}};  // sideways a carousel turns
        const PanelUINavigation::Widgets widgets = PanelUINavigation::current()->selectables();
        for (const auto& [direction, way] : ways)
            for (const Ref<Selectable>& from : widgets) {
                if (!from || !from->isUsable()) continue;
                from->select();
                scene->frames(2);
                step(direction);
                const Ref<SceneObject> to = WidgetEvents::selected();
                if (!to || isMainWay(*from, *to)) continue;
                // A step that ends behind the start has wrapped round, so whatever lies between
                // was not leapt over.
                if (dot(middleOf(*to) - middleOf(from->object()), way) <= 0) continue;  // round to the other end
                for (const Ref<Selectable>& each : widgets)
                    EXPECT_FALSE(each && each->isUsable() && &each->object() != to.get() &&
                                 liesBetween(from->object(), each->object(), *to, way.y != 0))
                        << nameOf(direction) << " from " << from->object().path() << " past " << each->object().path()
                        << " to " << to->path();
            }
    }
};

TEST_F(Focus, NeverLeapsOverAButtonStraightAhead) {
    begin(Hand::keys);
    EconomyController::unlockItem("goodguy_cat_zoomly_gold");  // so he can be swapped
    expectNoLeap("the hangar");
    for (const char* button :
         {"FitoutTopButtons/options", "FitoutMiddleButtons/PilotButton", "FitoutMiddleButtons/BoostButton",
          "FitoutMiddleButtons/PrizeButton", "FitoutMiddleButtons/GoldPrizeButton"}) {
        tap(button);
        expectNoLeap(button);
        // Back to the hangar, as the next button is looked for there.
        game->showFitOutScreen();
        scene->seconds(2);
    }
    takeOff();
    tap("PauseButtonPanel/Pause");
    expectNoLeap("the pause");
    tap("PausedGamePanel/Card/Resume", 4);
    crash();
    scene->seconds(14);
    expectNoLeap("the end of the flight");
}

}  // namespace
}  // namespace game
