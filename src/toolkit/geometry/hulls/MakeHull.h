#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// Scatters points and draws the outline around them as guide lines.
class MakeHull : public Component {
public:
    std::vector<Vector2> randomPoints;
    std::vector<Vector2> hull;

    void start() override;
    void drawGizmos();
};

}  // namespace Tessera
