#pragma once
#include "ui/editions/ActivationSwitch.h"

namespace game {

/// Hides its object in the builds of stores where it has no place.
class ActivateOnMarketplaces : public ActivationSwitch {
public:
    bool iOSPlayer = false, gpgsPlayer = false, amazonPlayer = false, steamPlayer = false, itchPlayer = false,
         unknownPlayer = false;
    bool needsAdverts = false;  // no store has a place for it where there is no advert service
    bool destroySelf = false;   // instead of hiding it

    void enabled() override;
    bool shouldBeActive() const;
    void Activate() override;
};

}  // namespace game
