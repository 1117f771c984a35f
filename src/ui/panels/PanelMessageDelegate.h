/*
 * Each of four moments in a panel's move has its own target and message, and its handler hands
 * that pair to `pass`.
 */
#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Tells other objects when its panel moves.
class PanelMessageDelegate : public Component {
public:
    Ref<SceneObject> willMoveOutTarget, didMoveOutTarget, willMoveInTarget, didMoveInTarget;
    std::string willMoveOutMessage, didMoveOutMessage, willMoveInMessage, didMoveInMessage;

    // `PanelMover` broadcasts these messages only in play, so its moves outside play reach no
    // target.
    void panelWillMoveOut() { pass(willMoveOutTarget, willMoveOutMessage); }
    void panelDidMoveOut() { pass(didMoveOutTarget, didMoveOutMessage); }
    void panelWillMoveIn() { pass(willMoveInTarget, willMoveInMessage); }
    void panelDidMoveIn() { pass(didMoveInTarget, didMoveInMessage); }

private:
    static void pass(const Ref<SceneObject>& target, const std::string& message);
};

}  // namespace game
