#pragma once
#include "engine/core/Component.h"

namespace game {

/// Shows the news of a version once, in the hangar.
class WhatsNewController : public Component {
public:
    void bootstrap();
    void OnFitoutScreen();

private:
    static bool isDue();
};

}  // namespace game
