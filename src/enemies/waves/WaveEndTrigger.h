#pragma once
#include "enemies/waves/WaveEnums.h"
#include "gameflow/playlist/DifficultyCountType.h"

namespace game {

/// What ends a wave. A mission's slot has its own and imposes it on the wave that it plays.
struct WaveEndTrigger {
    WaveEndTriggerType waveEndTriggerType = WaveEndTriggerType::timedWave;

    // Each factor takes that much away for each unit of difficulty: a harder wave makes room for the next one sooner.
    float waveTime = 5;  // seconds, for `timedWave`
    float waveTimeDifficultyFactor = 0;
    DifficultyCountType waveTimeDifficultyCountType = DifficultyCountType::missionCount;
    bool shortcutWaveTimeForZeroEnemies = true;  // ends a timed wave early when no enemy is left
    int minimumUnits = 0;                        // that may still be alive, for `lessThanUnits`
    float minimumUnitsDifficultyFactor = 0;
    DifficultyCountType minimumUnitsDifficultyCountType = DifficultyCountType::missionCount;
    float minimumHealth = 0;  // that all enemies on the screen may still have together, for `lessThanHealth`
    float minimumHealthDifficultyFactor = 0;
    DifficultyCountType minimumHealthDifficultyCountType = DifficultyCountType::missionCount;

    bool forceExit = false;  // the survivors flee; otherwise they stay and meet the next wave
    float maxWaveTime = -1;  // seconds of play, whatever the trigger; negative for no limit
};

#define WAVE_END_TRIGGER_FIELDS()            \
    FIELD(waveEndTriggerType);               \
    FIELD(waveTime);                         \
    FIELD(waveTimeDifficultyFactor);         \
    FIELD(waveTimeDifficultyCountType);      \
    FIELD(shortcutWaveTimeForZeroEnemies);   \
    FIELD(minimumUnits);                     \
    FIELD(minimumUnitsDifficultyFactor);     \
    FIELD(minimumUnitsDifficultyCountType);  \
    FIELD(minimumHealth);                    \
    FIELD(minimumHealthDifficultyFactor);    \
    FIELD(minimumHealthDifficultyCountType); \
    FIELD(forceExit);                        \
    FIELD(maxWaveTime)

}  // namespace game
