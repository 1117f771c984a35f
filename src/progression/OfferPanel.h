#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

class PanelMover;

/// Base of what may be offered to the player after a run: a free boost, a gift, a prize.
class OfferPanel : public Component {
public:
    std::vector<Ref<PanelMover>> panelsToShow;  // that make up the offer

    /// Makes itself known to the OfferController.
    virtual void bootstrap();
    virtual void offerWasShown() {}
};

}  // namespace game
