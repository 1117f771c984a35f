#pragma once
#include "world/sky/FakeLightTransformControl.h"

namespace engine {
class Light;
class Material;
}  // namespace engine

namespace game {

/// For a stage with a real Light: only saturation and brightness are left to be written into its materials.
class LightControllerHopsey : public Component {
public:
    std::vector<Ref<Material>> materialTargets;
    float saturation = 1, brightness = 1;

    void UpdateShaderSettings();
    void UpdateFromSceneLights(const Light&, FakeLightType) { UpdateShaderSettings(); }
};

}  // namespace game
