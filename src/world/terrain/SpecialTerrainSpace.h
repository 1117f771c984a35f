#pragma once
#include "world/terrain/SceneryLayer.h"

namespace game {

class BackgroundTileAnimator;

/// Shows the stars behind what drifts in space, and sends the clouds away.
class SpecialTerrainSpace : public Component {
public:
    Ref<BackgroundTileAnimator> spaceBackground;
    std::vector<std::string> spaceTableName;
    float forwardSpeed = 0.1f, reverseSpeed = -0.1f;  // pictures a second

    void bootstrap();
    void cleanUp();

private:
    void terrainDidChange(const Value& table);
    void speedDidChange(bool forward);

    SceneryLayer stars_;
};

}  // namespace game
