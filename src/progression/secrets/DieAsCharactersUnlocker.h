#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Crash once with each of its pilots. A gold pilot's crashes are his own and do not count.
class DieAsCharactersUnlocker : public SimpleCharacterUnlocker {
public:
    void activateUnlocker() override;

private:
    void playerDidDie();
};

}  // namespace game
