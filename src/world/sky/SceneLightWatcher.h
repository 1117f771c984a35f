#pragma once
#include "engine/core/Component.h"

namespace engine {
class Light;
}

namespace game {

class LightControllerHopsey;

/// Tells the LightControllerHopsey whenever the Light on its object has changed.
class SceneLightWatcher : public Component {
public:
    void update() override { UpdateLightController(); }
    void UpdateLightController();
    Ref<Light> WatchLight();

private:
    Ref<Light> watchLight;
    Ref<LightControllerHopsey> lightController;
    Color color;  // these three as they were last seen
    float intensity = 0;
    Vector3 forward;
};

}  // namespace game
