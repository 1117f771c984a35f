#pragma once
#include "engine/core/Component.h"

namespace game {

class LocalizedUIDemoText;

/// Tells in demo builds, with the title, that this is one.
class DemoAnnouncementController : public Component {
public:
    Ref<LocalizedUIDemoText> text;

    void bootstrap();
    void DemoON();
    void DemoOFF();
    void updateText();
};

}  // namespace game
