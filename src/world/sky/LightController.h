#pragma once
#include "world/sky/LightSettings.h"

namespace game {

/// Gives each landscape its light: one rig for the ground, one for all else.
class LightController : public Component {
public:
    bool allowLightSetting = false;  // the rigs may write into their materials also when they are changed by hand
    Ref<FakeLightSetter> terrainRig, extraRig;
    std::vector<LightCollection> lightCollections;

    void bootstrap();
    /// A name without a collection leaves the light as it is.
    void setLightsForTerrainTable(const std::string& name);
    void transformData();
    bool AllowLightSetting() const { return allowLightSetting; }
    bool ShouldSetLights() const { return allowLightSetting; }

    std::string currentLightKey;

private:
    void terrainChanged(const Value& table) { setLightsForTerrainTable(table.toText()); }
};

}  // namespace game
