/*
 * Makes the four pairs of target and message settable, hears the four panel messages and sends on
 * what belongs to each.
 */
#include "ui/panels/PanelMessageDelegate.h"

namespace game {

COMPONENT(PanelMessageDelegate) {
    FIELD(willMoveOutTarget);
    FIELD(willMoveOutMessage);
    FIELD(didMoveOutTarget);
    FIELD(didMoveOutMessage);
    FIELD(willMoveInTarget);
    FIELD(willMoveInMessage);
    FIELD(didMoveInTarget);
    FIELD(didMoveInMessage);
    MESSAGE(panelWillMoveOut);
    MESSAGE(panelDidMoveOut);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void PanelMessageDelegate::pass(const Ref<SceneObject>& target, const std::string& message) {
    // Without a target or a message, that event is simply not passed on.
    if (target && !message.empty()) target->send(message);
}

}  // namespace game
