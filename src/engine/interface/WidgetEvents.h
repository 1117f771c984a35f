#pragma once
#include <vector>

#include "engine/core/World.h"
#include "engine/interface/WidgetHandlers.h"

namespace engine {

/// Brings what the player does to the widgets, and behind them to things in the world. One widget is selected, or none.
class WidgetEvents : public System {
public:
    static WidgetEvents& current() { return World::current().get<WidgetEvents>(); }

    static Ref<SceneObject> selected() { return current().selected_; }
    static void select(SceneObject* object) { current().selected_ = object; }

    // --- Pointers, in pixels of the screen from its lower left corner
    void pointerMoved(int id, Vector2 position);
    void pointerDown(int id, Vector2 position);
    void pointerUp(int id, Vector2 position);
    void wheelTurned(Vector2 position, float steps);
    /// Without it pointers pass all widgets by, as while a controller is in use.
    bool catchesPointers = true;
    /// The topmost thing that a pointer there would reach, or none.
    Ref<SceneObject> objectAt(Vector2 position) const;

    // --- Keys and controllers, for the selected widget
    void submit() { submit(selected_); }
    void cancel();
    void move(MoveDirection direction);
    /// To this one, selected or not.
    static void submit(SceneObject* object);

private:
    Ref<SceneObject> selected_;
    std::vector<Pointer> pointers_;
};

}  // namespace engine
