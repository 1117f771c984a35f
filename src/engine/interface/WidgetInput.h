#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "engine/interface/WidgetHandlers.h"

namespace engine {

class InputAction;
class TwoAxisAction;

/// Feeds the widgets with what the player's hands do: touches, the mouse, and the actions it is given. A scene needs
/// one.
class WidgetInput : public Component {
public:
    const InputAction* submitAction = nullptr;
    const InputAction* cancelAction = nullptr;
    const TwoAxisAction* moveAction = nullptr;
    bool allowsPointer = true;  // the mouse counts; fingers always do
    /// Someone else moves the selection, so `moveAction` does not.
    static inline PerRun<bool> externalNavigation;

    void clearSelection();

    void update() override;

private:
    void feedPointers();

    bool holdsBackPress_ = false;  // of the mouse, until it counts
    MoveDirection lastDirection_ = MoveDirection::none;
    Vector2 mouse_;
};

}  // namespace engine
