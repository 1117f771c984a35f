/*
 * Declares an unlocker that judges the score at the player's death and also takes part in the
 * choice of pilot.
 */
#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Crash with exactly this score.
class TargetScoreUnlocker : public SimpleCharacterUnlocker {
public:
    int targetScore = 100;

    void activateUnlocker() override;
    bool shouldActivateForPlayableCharacter(const std::string& pilot) override;

private:
    void playerDidDie();
};

}  // namespace game
