#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Complete so many daily missions, with whatever pilot they bring.
class CompleteDailyMissionsUnlocker : public SimpleCharacterUnlocker {
public:
    int numberOfMissions = 1;
    int missionCounter = 0;

    void activateUnlocker() override;
    bool shouldActivateForPlayableCharacter(const std::string&) override { return true; }

private:
    std::string counterKey() const { return unlockCharacterID + "_UnlockDailyMissionCounter"; }
    void missionWasCompleted();
};

}  // namespace game
