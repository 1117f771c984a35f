#pragma once
#include <deque>

#include "engine/core/World.h"
#include "engine/interface/WidgetHandlers.h"

namespace engine {

/// Brings what the player does to the widgets, and to things in the world behind them. One widget is selected, or none.
class WidgetEvents : public System {
public:
    static WidgetEvents& current() { return World::current().get<WidgetEvents>(); }

    static Ref<SceneObject> selected() { return current().selected_; }
    static void select(SceneObject* object) { current().selected_ = object; }

    // --- Pointers, in pixels of the screen from its lower left corner
    void pointerMoved(int id, Vector2 position);
    void pointerDown(int id, Vector2 position);
    /// A finger is gone afterwards, the mouse stays where it is.
    void pointerUp(int id, Vector2 position, bool isGone);
    /// The system has taken the pointer away: nothing is clicked.
    void pointerCancelled(int id);
    /// Pointers held over `taker` go down on it anew, if nobody took their press or whoever took it has left.
    void takeIdlePointers(const SceneObject& taker);
    void wheelTurned(Vector2 position, float steps);
    /// Without it pointers pass all widgets by, as while a controller is in use.
    bool catchesPointers = true;

    // --- Keys and controllers, for the selected widget
    void submit() { submit(selected_); }
    void cancel();
    void move(MoveDirection direction);
    /// To this one, selected or not.
    static void submit(SceneObject* object);

private:
    /// What a pointer does to whom, from its down to its up.
    struct Press : Pointer {
        Ref<SceneObject> downTo, upTo, clickTo, dragTo;
    };
    Press& pointer(int id, Vector2 position);
    void goOver(Press& pointer, SceneObject* object);
    SceneObject* under(const Press& pointer, bool goesDown) const;

    Ref<SceneObject> selected_;
    std::deque<Press> pointers_;
};

}  // namespace engine
