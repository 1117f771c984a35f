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
    /// The script word "loadDifficulty". A line whose numbers cannot be read is refused and adds nothing.
    void loadDifficultySettings(Command& command);
    void changeDifficulty(DifficultyLevel level);
    void adjustExplosionSettings();

    /// Null when no row is there for it.
    const DifficultySettings* currentDifficultySettings() const { return settingsFor(currentDifficulty); }
    const DifficultySettings* getDifficultySettings(const std::string& levelName) const;
    static DifficultyLevel getDifficultyFromString(const std::string& text);
    DifficultyLevel getLowerDifficulty() const;
    DifficultyLevel getHigherDifficulty() const;

    // --- Of the chosen level
    float gameplaySpeed() const { return current(&DifficultySettings::gameplaySpeed, 1.3f); }
    float shotDelayMultiplier() const { return current(&DifficultySettings::shotDelay, 1.0f); }
    int startQuest() const { return current(&DifficultySettings::startQuest, 1); }
    float waveIncrement() const { return current(&DifficultySettings::waveIncrement, 1.0f); }
    float experienceMultiplier() const { return current(&DifficultySettings::experienceEarned, 1.0f); }
    DeviceQualityLevel explosionDetail() const {
        return current(&DifficultySettings::explosionDetail, DeviceQualityLevel::High);
    }

    DifficultyLevel currentDifficulty = DifficultyLevel::Medium;
    std::vector<DifficultySettings> difficultySettings;  // in the order of their commands

private:
    const DifficultySettings* settingsFor(DifficultyLevel level) const;
    template <class T>
    T current(T DifficultySettings::*field, T standard) const {
        const DifficultySettings* row = currentDifficultySettings();
        return row ? row->*field : standard;
    }
};

}  // namespace game
