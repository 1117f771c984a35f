#pragma once
#include "engine/core/Component.h"

namespace game {

class PlayerController;

/// Samples where the player touches the screen, if the setting "heatmapAnalytics" asks for it. No service takes the
/// samples.
class HeatmapTouchCollector : public Component {
public:
    Ref<PlayerController> player;
    int heatmapInputCaptureRate = 1;  // every so many frames

    void bootstrap();
    void update() override;

    Vector2 lastSample;

private:
    void collectInput(Vector2 place);
};

}  // namespace game
