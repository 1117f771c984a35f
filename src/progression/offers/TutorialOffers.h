#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// What new players are shown after their first runs, before anything else is offered.
class TutorialOffers : public OfferPanel {
public:
    void bootstrap() override;
};

}  // namespace game
