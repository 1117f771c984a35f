#pragma once
#include "engine/interface/Label.h"

namespace game {

/// Says how many coins are missing for the next prize.
class CoinsToGoBanner : public Component {
public:
    Ref<Label> label;

    void panelWillMoveIn();
};

}  // namespace game
