/*
 * Lets a test work the game's menus with one chosen kind of input, using the same calls for each.
 * After begin(), choose() and goBack() either point at a widget, scrolling its list first, or walk
 * the focus to it step by step and confirm. Both then let the scene run for 0.7 seconds before the
 * test looks on.
 */
#pragma once
#include <map>

#include <cmath>

#include "engine/interface/ScrollView.h"
#include "ui/WholeGame.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

// The order counts: everything from keys onwards moves a focus, everything before it points at a
// place.
ENUM(Hand, finger, mouse, keys, controller);

/// A player who has only one way to work the menus.
class ByHand : public WholeGame {
protected:
    void begin(Hand chosen, const Settings& settings = {}, bool again = false) {
        hand = chosen;
        launch(settings, again);
        if (hand == Hand::controller) Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
        if (hand >= Hand::keys) step(MoveDirection::left);  // the first press only brings the focus
    }
    Ref<SceneObject> find(const std::string& path) { return game->menuController->object().find(path); }
    std::string inFocus() { return PanelUINavigation::active() ? PanelUINavigation::current()->object().name : ""; }

    void choose(const std::string& path) {
        const Ref<SceneObject> widget = find(path);
        // A failed ASSERT returns from choose() only; the test that called it goes on.
        ASSERT_TRUE(widget && widget->isActive()) << path;
        if (hand >= Hand::keys) {
            walkTo(*widget);
            ASSERT_EQ(WidgetEvents::selected(), widget) << path;
            hit(Key::Return, Control::action1);
        } else {
            scrollTo(*widget);
            click(middleOf(*widget));
        }
        scene->seconds(0.7);
    }
    void goBack(const std::string& button = "") {
        // Pointing hands need the path of a button to go back; the others ignore it and use their
        // own key.
        if (hand < Hand::keys) return choose(button);
        hit(Key::Escape, Control::action2);
        scene->seconds(0.7);
    }

    static Vector2 middleOf(const SceneObject& widget) {
        // Corners 0 and 2 lie opposite each other, so their mean is the middle.
        const auto corners = widget.component<WidgetRect>()->worldCorners();
        return {(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2};
    }
    void click(Vector2 place) {
        if (hand == Hand::finger) return touch(place);
        Input::feed(MouseMoved{place, {5, 5}});
        scene->frames(2);
        for (const bool down : {true, false}) {
            Input::feed(MousePressed{MouseButton::left, down});
            scene->frames(2);
        }
    }
    void scrollTo(const SceneObject& widget) {
        const Ref<ScrollView> list = widget.componentAbove<ScrollView>();
        if (!list) return;
        // The way moves the widget to the middle of its list: with the list's middle at 400 and
        // the widget at 100, the content has to go up by 300. A finger drags only if that is more
        // than 200.
        const Vector2 from = middleOf(list->object()), way{0, from.y - middleOf(widget).y};
        if (hand == Hand::mouse) {
            Input::feed(MouseMoved{from, {5, 5}});
            Input::feed(WheelTurned{{0, -way.y / list->wheelStep}});
        } else if (way.length() > 200) {
            Input::feed(Touched{1, TouchPhase::began, from});
            scene->frames();
            Input::feed(Touched{1, TouchPhase::moved, from + way});
            scene->seconds(1.2);  // until it has no swing left
            Input::feed(Touched{1, TouchPhase::ended, from + way});
        }
        scene->frames(3);
    }
    void hit(Key key, Control control) {
        if (hand != Hand::controller) return press(key, 0);
        for (const float value : {1.0f, 0.0f}) {
            Input::feed(ControlMoved{0, control, value});
            scene->frames(2);
        }
    }
    void step(MoveDirection way) {
        // Both tables are indexed by the direction's number, so they must keep the order left, up,
        // right, down.
        constexpr Key keys[] = {Key::LeftArrow, Key::UpArrow, Key::RightArrow, Key::DownArrow};
        constexpr Control controls[] = {Control::padLeft, Control::leftStickUp, Control::padRight, Control::padDown};
        hit(keys[int(way)], controls[int(way)]);
    }
    /// As a player does: always towards where he sees it.
    void walkTo(const SceneObject& widget) {
        using enum MoveDirection;
        std::map<const SceneObject*, int> visits;  // back at a button, he tries sideways every other time
        // Forty steps at most, so a widget that cannot be reached ends in the check in choose()
        // and not in an endless loop.
        for (int i = 0; i < 40 && WidgetEvents::selected() && WidgetEvents::selected() != &widget; ++i) {
            const Vector2 gap = middleOf(widget) - middleOf(*WidgetEvents::selected());
            const bool upOrDown = visits[WidgetEvents::selected()]++ % 2 == 0;
            // A height difference of up to 20 counts as the same row. With a gap of 50 downwards,
            // the first visit to a button steps down and the second sideways.
            step(upOrDown && std::fabs(gap.y) > 20 ? (gap.y > 0 ? up : down) : (gap.x > 0 ? right : left));
        }
    }

    Hand hand = Hand::finger;
};

}  // namespace game
