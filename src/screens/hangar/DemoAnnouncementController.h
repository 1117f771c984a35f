#pragma once
#include "engine/core/Component.h"

namespace game {

/// Tells in demo builds, below the title, that this is one.
class DemoAnnouncementController : public Component {
public:
    void bootstrap();
    void DemoON() { object().setActive(true); }
    void DemoOFF() { object().setActive(false); }
};

}  // namespace game
