#pragma once
#include <unordered_map>

#include "engine/core/PerRun.h"
#include "world/sound/CompoundSoundEvent.h"
#include "world/sound/LoopedAudio.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// All that can be heard, by occasion. A fixed event plays the field of its own name.
class SoundLibrary : public Component {
public:
    Ref<MixerGroup> musicGroup, fxGroup, envGroup, charGroup, uiGroup;
    Ref<MixerGroup> drumsGroup;  // bosses' own music, which takes the place of all other

    // --- Fixed events
    PitchedAudioList smallExplosions, medExplosions, bigExplosions, bulletHits, playerExplosion, fireworksExplosion,
        explosionHeavyMetal, missileLaunch, playerMissileHit, coinPickup, individualCoinSound, rareCoinDrop,
        ticketReward, buttonClickPositive, buttonClickNegative, panelSlideIn, panelSlideOut, cuteSlideIn;
    LoopedAudio gunLoopTier1, gunLoopTier2, gunLoopTier3, gunLoopTier4, gunLoopExtraBeefy, defaultEngineLoop,
        chargeUpLoop;
    PitchedAudioList engineStart, chargeUpStart, weaponsPickup, wingcatPickup, playerRevive, cameraSnap,
        questBoxAnimation, questBoxComplete, mysteryBoxMove, mysteryBoxDown, mysteryBoxClawClick, mysteryBoxActivate,
        mysteryBoxGrab, mysteryBoxRattle, mysteryBoxExpand, mysteryBoxExplode, freeGiftActivateEvent,
        freeGiftExpandEvent, freeGiftShakeEvent, freeGiftExplodeEvent, freeGiftBannerSound, newCharacterUnlockSound,
        sameCharacterUnlockSound, unlockSecretCharacterEvent, characterPackUnlockSound, goldenCharacterUnlockSound,
        countdownNumberChange, countdownComplete, reviveCountDownNumberChange, reviveCountdownComplete, highScoreBanner,
        carouselScrollTick, collectablePickup, chainsaw, chainsawHit, badgerLaunch, missileTowTruckLaunch,
        missileTowTruckHook, missileFireworksLaunch, missileFireworksHit, bite, pirateCannonBlast, hyperRayFire,
        ufoBossBeam, zappulation, bunnyblaster, rainbowVomit, cnyBossIceBullet, critterMorph, necroSkeletonGun,
        heavyMetalBurst, heavyMetalSkull, heavyMetalSkullHoming, bigMissiles, missionComplete, missionFail;

    // --- By the id of a pilot, an enemy, a boss's action, a wave or a landscape
    std::vector<KeyedPitchedAudioList> playerDeathScreams, playerFlavorSounds, playerKillSounds;
    std::vector<KeyedPitchedAudioList> enemyFlavorSounds, enemyAppearSounds, enemyKillSounds, enemyShootSounds;
    std::vector<KeyedPitchedAudioList> bossActionSounds;
    std::vector<KeyedLoopedAudio> playerFlavorLoopSounds, enemyLoopSounds, enemyWaveLoopSounds;
    std::vector<KeyedLoopedAudio> terrainLoopSounds;  // all whose key contains the table's name take turns
    std::vector<CompoundSoundEvent> compoundSoundEvents;

    LoopedAudio fitoutLoop;                             // in the hangar
    PitchedAudioList questBoxTick, questBoxSecondTick;  // of progress displays

    /// The pitch of the next hit: the more there is to hear, the higher.
    static inline PerRun<float> pitchAdd{1.0f};

    void bootstrap();
    void update() override;

    /// Plays nothing for an event without a sound; but each event drives up the pitch of the hits.
    void playSoundEventOnSource(SoundEventType event, AudioSourceController& source, float masterVolume);

    // --- False when there is nothing to play
    bool playKeyedSoundEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playPlayerDeathEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playPlayerFlavorEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playPlayerKillSoundEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playEnemyFlavorEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playEnemyAppearEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playEnemyKillEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playEnemyShootEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playBossActionEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playPlayerLoopEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playEnemyLoopEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playEnemyWaveLoopEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playTerrainLoopEventOnSource(const std::string& id, AudioSourceController& source, float masterVolume);
    bool playFitoutLoopEventOnSource(AudioSourceController& source, float masterVolume);
    /// The position, 0 to 1, decides the pitch.
    bool playMysterBoxTickOnSource(float position, AudioSourceController& source, float masterVolume);
    bool playMysteryBoxSecondTickOnSource(float position, AudioSourceController& source, float masterVolume);

    // --- What belongs to an id, whatever its letter case; null when there is nothing
    PitchedAudioList* audioListForPlayerDeathWithID(const std::string& id) { return withKey(playerDeathScreams, id); }
    PitchedAudioList* audioListForPlayerFlavorWithID(const std::string& id) { return withKey(playerFlavorSounds, id); }
    PitchedAudioList* audioListForPlayerKillWithID(const std::string& id) { return withKey(playerKillSounds, id); }
    PitchedAudioList* audioListForEnemyFlavorWithID(const std::string& id) { return withKey(enemyFlavorSounds, id); }
    PitchedAudioList* audioListForEnemyAppearWithID(const std::string& id) { return withKey(enemyAppearSounds, id); }
    PitchedAudioList* audioListForEnemyKillWithID(const std::string& id) { return withKey(enemyKillSounds, id); }
    PitchedAudioList* audioListForEnemyShootWithID(const std::string& id) { return withKey(enemyShootSounds, id); }
    PitchedAudioList* audioListForBossActionWithID(const std::string& id) { return withKey(bossActionSounds, id); }
    LoopedAudio* loopForPlayerWithID(const std::string& id) { return withKey(playerFlavorLoopSounds, id); }
    LoopedAudio* loopForEnemyWithID(const std::string& id) { return withKey(enemyLoopSounds, id); }
    LoopedAudio* loopForEnemyWaveWithID(const std::string& id) { return withKey(enemyWaveLoopSounds, id); }
    /// Another one than the last, where there is a choice. None while the player has switched the music off.
    LoopedAudio* loopForTerrainWithID(const std::string& terrainTable);
    PitchedAudioList* eventForKey(const std::string& key);
    CompoundSoundEvent* compoundEventForKey(const std::string& key);

private:
    struct SoundAction {
        PitchedAudioList* list = nullptr;
        LoopedAudio* loop = nullptr;
    };

    void registerSoundActions();
    static PitchedAudioList* withKey(std::vector<KeyedPitchedAudioList>& lists, const std::string& id);
    static LoopedAudio* withKey(std::vector<KeyedLoopedAudio>& loops, const std::string& id);

    std::unordered_map<SoundEventType, SoundAction> soundActions;
    std::unordered_map<std::string, PitchedAudioList*> eventMap;
    std::unordered_map<std::string, CompoundSoundEvent*> compoundMap;
    KeyedLoopedAudio* lastPlayedTerrainLoop = nullptr;
    float ticker = 0;  // seconds of quiet until the pitch of the hits falls back
};

}  // namespace game
