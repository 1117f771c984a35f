#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// Says whether the coin machine can be played, or how many coins are still missing.
class WinPrizeBannerController : public Component {
public:
    Ref<SceneObject> collectButton;
    Ref<Label> winPrizeLabel;
    std::string templateKey = "COINS_TO_GO", winPrizeKey = "WIN_PRIZE", allPrizesCollectedKey = "ALL_PRIZES_COLLECTED";

    void panelWillMoveIn();
    void updateButton();
};

}  // namespace game
