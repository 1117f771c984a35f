#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
struct WebAnswer;
}

namespace game {

/// Sends a copy of the player store to the support service of the setting "supportHost".
class SendSupportDataPanel : public Component {
public:
    Ref<SceneObject> sendButton;

    void panelWillMoveIn() { sendButton->setActive(true); }
    void sendSupportData();

private:
    static std::string payload(const std::string& guid);
    static Routine SubmitData(Ref<SendSupportDataPanel> panel, std::string guid);
    static bool wasAccepted(const WebAnswer& answer);

    RoutineHandle upload_;
};

}  // namespace game
