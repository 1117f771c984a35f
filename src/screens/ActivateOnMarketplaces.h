#pragma once
#include "engine/core/Component.h"

namespace game {

/// Says in which stores' builds its object has a place.
class ActivateOnMarketplaces : public Component {
public:
    bool iOSPlayer = false, gpgsPlayer = false, amazonPlayer = false, steamPlayer = false, itchPlayer = false,
         unknownPlayer = false;

    bool shouldBeActive() const;
};

}  // namespace game
