#pragma once
#include "world/terrain/SceneryLayer.h"

namespace game {

/// Shows the water between the islands.
class SpecialTerrainOcean : public Component {
public:
    Ref<SceneObject> waterOverlay;
    std::vector<std::string> oceanTableNames;

    void start() override;
    void cleanUp() { water_.hide(); }

private:
    void terrainDidChange(const Value& table);

    SceneryLayer water_;
};

}  // namespace game
