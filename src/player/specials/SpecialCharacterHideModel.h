#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Hides parts of a pilot that do not fit into the plane, or that belong only there.
class SpecialCharacterHideModel : public Component {
public:
    std::vector<Ref<SceneObject>> modelsToHide;
    bool hideInFitout = false;    // where the pilot sits in the ship
    bool hideInCarousel = false;  // and everywhere else

    void start() override;
    void enabled() override;

private:
    bool isShipMount = false;
};

}  // namespace game
