#pragma once
#include "enemies/waves/BlueprintTemplate.h"

namespace game {

/// Marks the place of a piece of landscape, which is drawn from several.
class TerrainTemplate : public BlueprintTemplate {
public:
    std::vector<std::string> randomKeys;
    Color gizmoColor = Color::green;
    float terrainSize = 10;

    void created() override;
    void drawGizmos();
};

}  // namespace game
