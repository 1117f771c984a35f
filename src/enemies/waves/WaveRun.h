#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "enemies/waves/WaveDefinition.h"
#include "foundation/collections/ShuffleBag.h"

namespace game {

class AudioSourceController;
class EnemyFleetTemplate;
class EnemySpawnPoint;
class Movement;

/// One course of a wave, from its first enemy to its end. The same wave can come again while a fleet of the time before
/// is still on its way: each run counts its own. Its steps run on the playlist's object and end with its routines.
class WaveRun : public std::enable_shared_from_this<WaveRun> {
public:
    WaveRun(WaveDefinition& definition, PlaylistController& playlist);

    const Ref<WaveDefinition> wave;

    void play(std::function<void()> completion);
    /// After the player has continued: only the end is armed again.
    void continueWave(std::function<void()> completion);
    void stopLoopSounds();

    std::vector<std::string> chooseEnemyList() const;
    std::string chooseSpawnPoint() const;  // or "none"

private:
    float difficulty(DifficultyCountType type) const;
    float speedNow() const;
    float bulletSpeedNow() const;
    float waveTimeNow() const;
    bool shoots(bool always, int trueAfterCount, DifficultyCountType type) const;
    bool canSpawnAnotherEnemy() const;

    void after(float seconds, void (WaveRun::*step)());
    void onNextFrame(void (WaveRun::*step)());

    void begin(std::function<void()> completion);
    void preload();
    std::string chooseSpawnPointOrDefault() const;
    std::vector<std::string> combinedEnemyTags() const;
    std::string nextEnemy();

    void runScript();
    void spawnNext();
    void spawnEnemy(const std::string& id, float movementDelay);
    void configure(SceneObject& enemy);
    void prepareMover(Movement& mover);
    void countHealth(const std::string& id);
    void spawnBoss();
    void spawnFleet();
    void fillFleet();

    void startCountdown();
    void spawningIsDone();
    void checkForWaveEndLater();
    void checkForWaveEnd();
    std::string reasonToEnd();  // empty while the wave goes on
    void waveDidEnd();
    void complete();

    void startLoopSounds();

    const Ref<PlaylistController> myController;
    const WaveEndTrigger ending;  // a copy: the next slot that plays this wave ends it in another way

    int currentCount = 0;   // enemies so far
    float totalHealth = 0;  // of these together
    std::string activeSpawnPointKey;
    WaveFormationMovementType activeMovement = WaveFormationMovementType::random;
    WaveEnemyOrientation activeOrientation = WaveEnemyOrientation::random;
    std::vector<std::string> activeEnemyList;
    ShuffleBag<std::string> activeEnemyBag;
    std::string pickOneEnemy;
    float spawnDelay = 0;  // of the next enemy
    Ref<EnemyFleetTemplate> fleet;
    std::function<void()> waveCompleteAction;
    float waveEndTimeCountdown = 0, totalWaveTime = 0;
    Ref<AudioSourceController> loopController;
};

}  // namespace game
