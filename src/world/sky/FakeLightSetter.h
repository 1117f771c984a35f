#pragma once
#include "engine/core/Component.h"

namespace engine {
class Material;
}

namespace game {

class FakeLightTransformControl;
class LightController;

/// Lights materials: it writes the ways and colours of a key light and a fill light into them.
class FakeLightSetter : public Component {
public:
    std::vector<Ref<Material>> zoomlyMaterials;
    Ref<FakeLightTransformControl> keyLight, fillLight;
    float saturation = 1, brightness = 1;
    Color moonlight = Color::black;  // what the key light gives when its sun is out

    void setKeyForwardVector(const Vector3& forward);
    void setFillForwardVector(const Vector3& forward);
    void setKeyColor(const Color& color);
    void setFillColor(const Color& color);
    void setSaturation(float value) { saturation = value; }
    void setBrightness(float value) { brightness = value; }
    Color getKeyColor() const;
    Color getFillColor() const;

    /// Whether the LightController above it allows it.
    bool ShouldSetLights();
    void UpdateShaderSettings();

private:
    Ref<LightController> lightController;
};

}  // namespace game
