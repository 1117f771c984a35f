#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// End a flight with a best score, or with one close to it.
class GreatScoreUnlocker : public SimpleCharacterUnlocker {
public:
    bool requireScoreForAll = false;  // else one of its pilots is enough

    void activateUnlocker() override;

private:
    void playerDidScore();
};

}  // namespace game
