#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// What new players are shown after their first runs, before anything else is offered. The setting "uiTutorialFlow"
/// names the panels for each of these runs.
class TutorialOffers : public OfferPanel {
public:
    void bootstrap() override;
    void offerWasShown() override;

private:
    OfferPanelShowState decide() override;

    int step_ = 0;
};

}  // namespace game
