#pragma once
#include <string>
#include <vector>

#include "foundation/OnlyOne.h"
#include "world/DeviceQualityLevel.h"

namespace game {

class Command;

ENUM(DifficultyLevel, Easy, Medium, Hard, Extreme);

/// One row of the difficulty table.
struct DifficultySettings {
    std::string difficultyName;
    DifficultyLevel difficultyLevel = DifficultyLevel::Easy;
    float gameplaySpeed = 0;
    float waveIncrement = 0;  // of the wave counter, where it drives the difficulty
    int startQuest = 0;
    float shotDelay = 0;  // a factor
    DeviceQualityLevel explosionDetail = DeviceQualityLevel::Low;
    float experienceEarned = 0;  // a factor
    int bonusTickets = 0;
};

/// How hard the player wants it, and what that means.
class DifficultyController : public Component {
public:
    static Ref<DifficultyController> instance() { return onlyOne<DifficultyController>(); }

    void bootstrap();
    void loadCurrentDifficulty();
    void setCurrentDifficulty(DifficultyLevel level);

    // Values of the chosen level; each has its own answer when no row is there for it.
    float gameplaySpeed() const;
    float waveIncrement() const;
    int startQuest() const;
    float shotDelayMultiplier() const;
    float experienceMultiplier() const;
    int bonusTickets() const;

    DifficultyLevel currentDifficulty = DifficultyLevel::Medium;
    std::vector<DifficultySettings> difficultySettings;  // in the order of their commands
};

}  // namespace game
