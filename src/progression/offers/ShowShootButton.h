#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// Tells a player who flies with keys or a controller that the plane can fire by itself.
class ShowShootButton : public OfferPanel {
public:
    int maxTimesToShow = 3;

    void offerWasShown() override;
    void offerButtonWasPressed() override;

private:
    OfferPanelShowState decide() override;
};

}  // namespace game
