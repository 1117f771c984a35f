#pragma once
#include "enemies/waves/WaveEnums.h"
#include "gameflow/playlist/DifficultyCountType.h"

namespace game {

/// What ends a wave. A mission's slot has its own and imposes it on the wave that it plays.
struct WaveEndTrigger {
    WaveEndTriggerType waveEndTriggerType = WaveEndTriggerType::timedWave;  // what ends the wave
    float waveTime = 5;                                                     // length of a timed wave, seconds
    float waveTimeDifficultyFactor = 0;                                     // seconds removed per unit of difficulty
    DifficultyCountType waveTimeDifficultyCountType = DifficultyCountType::missionCount;  // counter for the wave time
    bool shortcutWaveTimeForZeroEnemies = true;  // a timed wave also ends when no enemy is alive
    int minimumUnits = 0;                        // lessThanUnits: end when at most this many enemies are alive
    float minimumUnitsDifficultyFactor = 0;      // units removed per unit of difficulty
    // counter for the units threshold
    DifficultyCountType minimumUnitsDifficultyCountType = DifficultyCountType::missionCount;
    float minimumHealth = 0;                  // lessThanHealth: end when at most this much enemy health is on screen
    float minimumHealthDifficultyFactor = 0;  // health removed per unit of difficulty
    // counter for the health threshold
    DifficultyCountType minimumHealthDifficultyCountType = DifficultyCountType::missionCount;
    bool forceExit = false;  // at the end, make every enemy flee
    float maxWaveTime = -1;  // hard limit of the wave in seconds of active play (negative: none)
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
