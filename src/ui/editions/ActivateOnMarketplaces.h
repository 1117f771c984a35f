#pragma once
#include "engine/core/Component.h"

namespace game {

/// Hides its object in the builds of stores where it has no place.
class ActivateOnMarketplaces : public Component {
public:
    bool iOSPlayer = false, gpgsPlayer = false, amazonPlayer = false, steamPlayer = false, itchPlayer = false,
         unknownPlayer = false;

    bool shouldBeActive() const;
    void panelWillMoveIn();
};

}  // namespace game
