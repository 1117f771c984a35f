#pragma once
#include "engine/core/Component.h"

namespace game {

/// On a head of unusual height: says how high it stands when its slot is selected.
class ChangeCarouselSelectPlacement : public Component {
public:
    float selectionY = 0.15f;

    void start() override;
};

}  // namespace game
