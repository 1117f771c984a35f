#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

class PanelMover;

/// How much an offer wishes to be seen, the strongest wish first.
ENUM(OfferPanelShowState, mustShow, needsToShow, wantsToShow, canShow, doNotShow);

/// Base of what may be offered to the player after a run: a free boost, a gift, a prize.
class OfferPanel : public Component {
public:
    std::vector<Ref<PanelMover>> panelsToShow;  // that make up the offer
    OfferPanelShowState currentState = OfferPanelShowState::doNotShow;

    /// Makes itself known to the OfferController.
    virtual void bootstrap();
    /// Makes up its mind, once after each run.
    virtual void reset() {}
    virtual void offerWasShown() {}
};

}  // namespace game
