#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Gather so many keepsakes of one kind.
class CollectableMultiPlayerUnlocker : public SimpleCharacterUnlocker {
public:
    std::string collectableKey;  // under which the keepsakes count themselves in the save
    int itemCountNeeded = 10;

    void activateUnlocker() override;

private:
    void checkCount();
};

}  // namespace game
