#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "foundation/OnlyOne.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class AudioClip;
}

namespace game {

class AudioSourceController;
class MenuController;
class SoundLibrary;
struct CompoundSoundEvent;
struct PitchedAudioList;

/// Plays every sound of the game. What starts a loop returns its source, and the caller stops it later. Most calls play
/// nothing while an advert shows or the game is paused; then, and where there is nothing to play, they return none.
class SoundController : public Component {
public:
    float masterVolume = 1;
    Ref<SceneObject> soundLibraryBlueprint;
    std::vector<Ref<AudioClip>> sounds;
    std::vector<Ref<AudioSourceController>> effectSources;
    bool autoPlaceSources = true;  // moves them to the listener at the start

    static Ref<SoundController> instance() { return onlyOne<SoundController>(); }
    static Ref<AudioSourceController> playSoundEvent(SoundEventType event);
    static Ref<AudioSourceController> playSoundEvent(const std::string& key, const Ref<SceneObject>& location = {});
    static Ref<AudioSourceController> playSoundEvent(PitchedAudioList* list);
    static bool playCompoundEvent(const std::string& key);
    static void stopCompoundEvent(const std::string& key);
    static Ref<AudioSourceController> playLoopingEvent(const std::string& key, const std::string& loopId,
                                                       const Ref<SceneObject>& location = {});
    static void stopLoopingEvent(const std::string& loopId);

    Ref<AudioSourceController> playPlayerDeathEvent(const std::string& pilotId);
    Ref<AudioSourceController> playPlayerFlavorEvent(const std::string& pilotId);
    Ref<AudioSourceController> playPlayerKillSound(const std::string& pilotId);
    Ref<AudioSourceController> playPlayerLoopEvent(const std::string& pilotId);
    Ref<AudioSourceController> playFitoutLoop();
    Ref<AudioSourceController> playTerrainLoopEvent(const std::string& terrainTable);
    Ref<AudioSourceController> playEnemyFlavorEvent(const std::string& enemyId);
    void playEnemyAppearEvent(const std::string& enemyId);
    Ref<AudioSourceController> playEnemyKillEvent(const std::string& enemyId);
    Ref<AudioSourceController> playEnemyShootEvent(const std::string& enemyId);
    Ref<AudioSourceController> playBossActionEvent(const std::string& bossActionId);
    Ref<AudioSourceController> playEnemyLoopEvent(const std::string& enemyId);
    Ref<AudioSourceController> playEnemyWaveLoopEvent(const std::string& waveId);
    /// The ticks of a progress display; the position, 0 to 1, decides the pitch.
    Ref<AudioSourceController> playMysteryBoxTock(float position);
    Ref<AudioSourceController> playMysteryBoxSecondTock(float position);

    void turnSoundOn();
    void turnSoundOff();
    void checkSoundState();
    static bool musicIsOn();
    void turnMusic(bool on);
    void turnDownVolumeForAd();
    void turnUpVolumeAfterAd();
    void disableAllLoopingSources();
    void bootstrap();

    void update() override;

    bool soundIsOn = true;
    bool adIsShowing = false;
    Ref<SoundLibrary> library;

private:
    using PlayWithID = bool (SoundLibrary::*)(const std::string&, AudioSourceController&, float);
    using PlayAtPosition = bool (SoundLibrary::*)(float, AudioSourceController&, float);

    Ref<AudioSourceController> nextSource();
    void balanceMusic(float elapsed);
    // `playList` gives its source also when there is nothing to play, `playLoop` does not.
    Ref<AudioSourceController> playList(PlayWithID play, const std::string& id);
    Ref<AudioSourceController> playListUnlessAdIsShowing(PlayWithID play, const std::string& id);
    Ref<AudioSourceController> playLoop(PlayWithID play, const std::string& id);
    Ref<AudioSourceController> playTick(PlayAtPosition play, float position);
    void showSoundOptions();
    void stopAllSources();

    std::unordered_map<std::string, Ref<AudioSourceController>> loopControllers;
    std::vector<CompoundSoundEvent*> compoundControllers;  // the library's events that are running
    std::unordered_map<std::string, double> enemyAppearTimes;
    Ref<MenuController> menus;
    float tuneVolume_ = 1;  // 0 while a boss drums
    int64_t frameOfLastHit_ = -1;
    std::size_t currentIndex = 0;
};

}  // namespace game
