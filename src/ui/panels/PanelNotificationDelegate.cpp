/*
 * Turns the panel messages its object hears into notifications under the names set in its fields,
 * and passes the object along with them.
 */
#include "ui/panels/PanelNotificationDelegate.h"

#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(PanelNotificationDelegate) {
    FIELD(willMoveOutNotification);
    FIELD(didMoveOutNotification);
    FIELD(willMoveInNotification);
    FIELD(didMoveInNotification);
    MESSAGE(panelWillMoveOut);
    MESSAGE(panelDidMoveOut);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void PanelNotificationDelegate::post(const std::string& notification) {
    // The qualified call reaches the free function; plain post() would find this member again.
    if (!notification.empty()) game::post(notification, object());
}

}  // namespace game
