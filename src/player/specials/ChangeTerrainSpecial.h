#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// The pilot brings his own landscape, which a script of the configuration lays out.
class ChangeTerrainSpecial : public Component {
public:
    std::string terrainScript = "fillWesternTerrain";

    void specialShouldStart();
    void specialShouldEnd();
};

}  // namespace game
