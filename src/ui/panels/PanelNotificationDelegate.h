#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Tells everybody who wants to know when its panel moves. An empty name posts nothing.
class PanelNotificationDelegate : public Component {
public:
    std::string willMoveOutNotification, didMoveOutNotification, willMoveInNotification, didMoveInNotification;

    void panelWillMoveOut() { post(willMoveOutNotification); }
    void panelDidMoveOut() { post(didMoveOutNotification); }
    void panelWillMoveIn() { post(willMoveInNotification); }
    void panelDidMoveIn() { post(didMoveInNotification); }

private:
    void post(const std::string& notification);
};

}  // namespace game
