#pragma once
#include "engine/core/Component.h"

namespace game {

/// In the hangar. While a daily reward waits it shows its button, and soon opens the week by itself.
class FitoutDailyRewardButton : public Component {
public:
    Ref<SceneObject> dailyRewrdButton;

    void enabled() override;
    void Popup();
};

}  // namespace game
