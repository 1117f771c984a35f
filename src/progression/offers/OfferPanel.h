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
    using enum OfferPanelShowState;

    std::vector<Ref<PanelMover>> panelsToShow;  // that make up the offer
    OfferPanelShowState currentState = doNotShow;

    /// Makes itself known to the OfferController.
    virtual void bootstrap();
    /// Makes up its mind, once after each run.
    void reset() { currentState = decide(); }
    OfferPanelShowState panelShowState() const { return currentState; }
    /// When this offer is chosen, no other is shown.
    virtual bool mustBeAlone() const { return true; }
    /// What cannot work on this device, or has nothing left for this player, is not drawn by chance either.
    virtual bool isPossible() const { return true; }
    virtual void offerWasShown() {}
    virtual void offerButtonWasPressed() {}

protected:
    virtual OfferPanelShowState decide() { return currentState; }
    /// Null, if there is no panel of that name.
    static Ref<PanelMover> panelNamed(const std::string& name);
};

}  // namespace game
