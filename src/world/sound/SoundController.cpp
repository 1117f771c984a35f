/*
 * Shares a fixed set of audio sources among all that wants to be heard. A call takes a source from
 * nextSource, then lets SoundLibrary, or a list the caller brings, start a clip on it at
 * masterVolume. bootstrap must come first, since without a library nextSource gives nothing. Named
 * loops and compound events are remembered so that they can be stopped later, while update runs
 * the compound countdowns and fades the tunes against boss drums. The advert flag is tested by the
 * single calls and not by nextSource, so some sounds start in spite of it.
 */
#include "world/sound/SoundController.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/data/Preferences.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/MixerGroup.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/extensions/ShowAll.h"
#include "ui/menus/MenuController.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundLibrary.h"

namespace game {

COMPONENT(SoundController) {
    FIELD(masterVolume);
    FIELD(soundLibraryBlueprint);
    FIELD(sounds);
    FIELD(effectSources);
    FIELD(autoPlaceSources);
    MESSAGE(bootstrap);
}

namespace {
constexpr const char* kSoundIsOn = "QVR_sound_is_on";
}

void SoundController::bootstrap() {
    const Ref<AudioListener> ears = autoPlaceSources ? findComponent<AudioListener>() : nullptr;
    if (ears)
        for (const Ref<AudioSourceController>& source : effectSources) {
            source->object().setParent(&ears->object());
            // Zero is measured from the parent, so this follows setParent and puts the source
            // where the listener is.
            source->object().setLocalPosition({});
        }
    if (soundLibraryBlueprint) {
        library = instantiate(*soundLibraryBlueprint, object().parent()).component<SoundLibrary>();
        // The library must fill its maps before anything is looked up in them. The zero after it
        // applies the stored music setting without moving the fade.
        library->bootstrap();
        balanceMusic(0);
    }
    NotificationServer::instance().addObserver(*this, "SoundOptionButtonsShouldShow",
                                               &SoundController::checkSoundState);
    // With nothing stored the sound is on.
    soundIsOn = preferences().getInt(kSoundIsOn, 1) == 1;
    if (!soundIsOn) stopAllSources();
}

/// The next idle one. When all of them play, the first that will end anyway is cut off: nobody would start a tune
/// again.
Ref<AudioSourceController> SoundController::nextSource() {
    const std::size_t count = effectSources.size();
    // With no sources the modulo below would divide by zero, and the callers use the library
    // unchecked once they hold a source.
    if (!count || !library) return {};
    // Looks at each source once, from the given place and round the end: with 4 sources and a
    // start at 3 the order is 3, 0, 1, 2. When none suits it returns count, which is no valid
    // index.
    const auto first = [&](std::size_t from, auto suits) {
        for (std::size_t i = from; i < from + count; ++i)
            if (suits(*effectSources[i % count])) return i % count;
        return count;
    };
    std::size_t chosen = first(currentIndex, [](auto& each) { return !each.isTaken(); });
    // An idle source moves the start of the next search to the one behind it; a source that is cut
    // off leaves the start alone. When all are looping the second search returns count too, and
    // the modulo makes that 0, so the first source is given up.
    if (chosen < count)
        currentIndex = (chosen + 1) % count;
    else
        chosen = first(0, [](auto& each) { return !each.isLooping(); }) % count;
    const Ref<AudioSourceController>& source = effectSources[chosen];
    // Passes on the present switch before a clip starts, so the source need not have been told
    // earlier.
    source->switchSound(soundIsOn);
    return source;
}

Ref<AudioSourceController> SoundController::playList(PlayWithID play, const std::string& id) {
    const Ref<AudioSourceController> source = nextSource();
    if (source) (library->*play)(id, *source, masterVolume);
    return source;
}

Ref<AudioSourceController> SoundController::playListUnlessAdIsShowing(PlayWithID play, const std::string& id) {
    // Tested before nextSource, so a refused sound neither moves currentIndex nor cuts off
    // another.
    return adIsShowing ? nullptr : playList(play, id);
}

Ref<AudioSourceController> SoundController::playLoop(PlayWithID play, const std::string& id) {
    const Ref<AudioSourceController> source = nextSource();
    // The library's answer decides here. The caller keeps this source to stop it later, so it must
    // not get one on which no loop began: stopping that might end somebody else's sound.
    return source && (library->*play)(id, *source, masterVolume) ? source : nullptr;
}

Ref<AudioSourceController> SoundController::playTick(PlayAtPosition play, float position) {
    const Ref<AudioSourceController> source = nextSource();
    if (source) (library->*play)(position, *source, masterVolume);
    return source;
}

// --- Fixed events and what has a key

Ref<AudioSourceController> SoundController::playSoundEvent(SoundEventType event) {
    if (event == SoundEventType::none) return {};
    // Of two hits in frame 100 the first finds an older number and passes, the second finds 100
    // and is dropped. Other events neither read nor set the mark, because the && stops short, and
    // a hit refused for an advert leaves it alone too.
    const Ref<SoundController> self = instance();
    if (!self || self->adIsShowing) return {};
    // A volley strikes as one: thirty hits at once would only be loud, and leave no source for anything else.
    if (event == SoundEventType::bulletHit && std::exchange(self->frameOfLastHit_, Time::frame) == Time::frame)
        return {};
    const Ref<AudioSourceController> source = self->nextSource();
    if (source) self->library->playSoundEventOnSource(event, *source, self->masterVolume);
    return source;
}

Ref<AudioSourceController> SoundController::playSoundEvent(const std::string& key, const Ref<SceneObject>&) {
    const Ref<SoundController> self = key.empty() ? nullptr : instance();
    return self ? self->playListUnlessAdIsShowing(&SoundLibrary::playKeyedSoundEventOnSource, key) : nullptr;
}

// The list plays itself, with no lookup by key, though nextSource still wants a library to be
// there.
Ref<AudioSourceController> SoundController::playSoundEvent(PitchedAudioList* list) {
    const Ref<SoundController> self = list ? instance() : nullptr;
    const Ref<AudioSourceController> source = self && !self->adIsShowing ? self->nextSource() : nullptr;
    if (source) list->playOnSourceWithVolume(*source, self->masterVolume);
    return source;
}

Ref<AudioSourceController> SoundController::playLoopingEvent(const std::string& key, const std::string& loopId,
                                                             const Ref<SceneObject>&) {
    // Stopped first, so that an id holds one source at most. Otherwise the new entry would
    // overwrite the older one, and that loop could no longer be stopped by its id.
    stopLoopingEvent(loopId);
    const Ref<AudioSourceController> source = playSoundEvent(key);
    // Ids are lowered here and when stopping, so "Engine" and "engine" are the same loop. A source
    // can only have come from an existing instance, which is why that is not tested again.
    if (source) instance()->loopControllers[lowered(loopId)] = source;
    return source;
}

void SoundController::stopLoopingEvent(const std::string& loopId) {
    const Ref<SoundController> self = instance();
    if (!self) return;
    // Takes the entry out of the map and hands it over in one step. An unknown id gives an empty
    // node, so stopping twice does no harm.
    const auto loop = self->loopControllers.extract(lowered(loopId));
    if (loop && loop.mapped()) loop.mapped()->stopSource();
}

// True means that the event is running, also when it was before; then its loop and countdown are
// not begun anew. False means an unknown key or no library. What is remembered is a pointer into
// the library, which must outlive it.
bool SoundController::playCompoundEvent(const std::string& key) {
    const Ref<SoundController> self = instance();
    CompoundSoundEvent* event = self && self->library ? self->library->compoundEventForKey(key) : nullptr;
    if (!event) return false;
    std::vector<CompoundSoundEvent*>& running = self->compoundControllers;
    if (std::find(running.begin(), running.end(), event) != running.end()) return true;
    running.push_back(event);
    event->startBackgroundLoop();
    event->resetCountdown();
    return true;
}

void SoundController::stopCompoundEvent(const std::string& key) {
    const Ref<SoundController> self = instance();
    CompoundSoundEvent* event = self && self->library ? self->library->compoundEventForKey(key) : nullptr;
    // erase tells how many it removed, so the background loop is stopped only for an event that
    // was running.
    if (event && std::erase(self->compoundControllers, event)) event->stopBackgroundLoop();
}

void SoundController::update() {
    if (!library) return;
    balanceMusic(Time::realDelta);
    // The list is walked in place, so a countdown must not start or stop a compound event: that
    // would break the iteration.
    for (CompoundSoundEvent* event : compoundControllers) event->countdownToEvent(Time::delta);
}

// --- Pilots, enemies, places

Ref<AudioSourceController> SoundController::playPlayerDeathEvent(const std::string& pilotId) {
    // A death is heard during an advert as well, unlike the flavor, kill and shoot sounds below.
    return playList(&SoundLibrary::playPlayerDeathEventOnSource, pilotId);
}
Ref<AudioSourceController> SoundController::playPlayerFlavorEvent(const std::string& pilotId) {
    return playListUnlessAdIsShowing(&SoundLibrary::playPlayerFlavorEventOnSource, pilotId);
}
Ref<AudioSourceController> SoundController::playPlayerKillSound(const std::string& pilotId) {
    return playListUnlessAdIsShowing(&SoundLibrary::playPlayerKillSoundEventOnSource, pilotId);
}
Ref<AudioSourceController> SoundController::playEnemyFlavorEvent(const std::string& enemyId) {
    return playListUnlessAdIsShowing(&SoundLibrary::playEnemyFlavorEventOnSource, enemyId);
}
Ref<AudioSourceController> SoundController::playEnemyKillEvent(const std::string& enemyId) {
    return playListUnlessAdIsShowing(&SoundLibrary::playEnemyKillEventOnSource, enemyId);
}
Ref<AudioSourceController> SoundController::playEnemyShootEvent(const std::string& enemyId) {
    return playListUnlessAdIsShowing(&SoundLibrary::playEnemyShootEventOnSource, enemyId);
}
Ref<AudioSourceController> SoundController::playBossActionEvent(const std::string& bossActionId) {
    return playListUnlessAdIsShowing(&SoundLibrary::playBossActionEventOnSource, bossActionId);
}

/// Enemies that come together are heard one after another.
void SoundController::playEnemyAppearEvent(const std::string& enemyId) {
    if (adIsShowing) return;
    // Kept for each id, so different enemies do not wait for one another. At time 10 the first of
    // a kind is due at once, and two more in the same frame may be due at 10.15 and 10.3. A time
    // long past is less than now and has no effect.
    double& last = enemyAppearTimes[enemyId];
    last = std::max(Time::now, last + double(Random::range(0.1f, 0.2f)));
    // The id is copied, since the reference may be gone when the delay ends. The advert is tested
    // at the request and not again when the sound starts.
    AnimationHelper::playAfterDelay(this, float(last - Time::now), [this, enemyId] {
        playList(&SoundLibrary::playEnemyAppearEventOnSource, enemyId);
    });
}

Ref<AudioSourceController> SoundController::playPlayerLoopEvent(const std::string& pilotId) {
    // playLoop does not test the advert flag, so this loop and the next three start during an
    // advert too.
    return playLoop(&SoundLibrary::playPlayerLoopEventOnSource, pilotId);
}
Ref<AudioSourceController> SoundController::playEnemyLoopEvent(const std::string& enemyId) {
    return playLoop(&SoundLibrary::playEnemyLoopEventOnSource, enemyId);
}
Ref<AudioSourceController> SoundController::playEnemyWaveLoopEvent(const std::string& waveId) {
    return playLoop(&SoundLibrary::playEnemyWaveLoopEventOnSource, waveId);
}
Ref<AudioSourceController> SoundController::playTerrainLoopEvent(const std::string& terrainTable) {
    return playLoop(&SoundLibrary::playTerrainLoopEventOnSource, terrainTable);
}
Ref<AudioSourceController> SoundController::playFitoutLoop() {
    const Ref<AudioSourceController> source = nextSource();
    // There is no id to pass on, so this repeats the rule of playLoop: no source unless the loop
    // began.
    return source && library->playFitoutLoopEventOnSource(*source, masterVolume) ? source : nullptr;
}

Ref<AudioSourceController> SoundController::playMysteryBoxTock(float position) {
    return playTick(&SoundLibrary::playMysterBoxTickOnSource, position);
}
Ref<AudioSourceController> SoundController::playMysteryBoxSecondTock(float position) {
    return playTick(&SoundLibrary::playMysteryBoxSecondTickOnSource, position);
}

// --- On and off

void SoundController::turnSoundOn() {
    ZDebug::Log("[SOUNDCONTROLLER] Sound is ON");
    // Set before showSoundOptions, which reads it to choose the button.
    soundIsOn = true;
    preferences().setInt(kSoundIsOn, 1);
    showSoundOptions();
    for (const Ref<AudioSourceController>& source : effectSources) source->switchSound(true);
}

void SoundController::turnSoundOff() {
    ZDebug::Log("[SOUNDCONTROLLER] Sound is OFF");
    soundIsOn = false;
    preferences().setInt(kSoundIsOn, 0);
    showSoundOptions();
    stopAllSources();
}

// Anything but a stored 1 counts as on.
bool SoundController::musicIsOn() { return preferences().getInt("disable_terrain_music") != 1; }

/// While it is off the library starts none for a landscape; what plays already, and that of the hangar, goes on
/// unheard.
void SoundController::turnMusic(bool on) {
    // The setting means "disabled", so true is stored as 0. It must be stored before balanceMusic,
    // which reads it back.
    preferences().setInt("disable_terrain_music", !on);
    if (library) balanceMusic(0);
    if (on) post("MusicWasTurnedOnNotification");
}

/// Drums keep another time than the tune, so that is silent until they end: asked anew each frame, since a boss goes in
/// many ways.
void SoundController::balanceMusic(float elapsed) {
    constexpr float kFadeOut = 0.5f, kFadeIn = 1.5f;  // seconds
    const Ref<MixerGroup>&tunes = library->musicGroup, &drums = library->drumsGroup;
    if (!tunes || !drums) return;
    const bool bossDrums = std::ranges::any_of(effectSources, [&](auto& each) { return each->isTakenBy(drums); });
    // The step is a share of the whole fade: 0.1 seconds take off 0.2 under drums but give back
    // only about 0.067 after them. With zero elapsed the value stays.
    tuneVolume_ = moveTowards(tuneVolume_, bossDrums ? 0 : 1, elapsed / (bossDrums ? kFadeOut : kFadeIn));
    drums->fade = musicIsOn() ? 1 : 0;
    // A product, so that turning the music off silences both groups, while tuneVolume_ keeps its
    // own course and fits when the music returns.
    tunes->fade = drums->fade * tuneVolume_;
}

void SoundController::checkSoundState() {
    // Either branch writes the setting back, refreshes the buttons and tells all the sources.
    if (preferences().getInt(kSoundIsOn, 1) == 1)
        turnSoundOn();
    else
        turnSoundOff();
}

void SoundController::showSoundOptions() {
    if (!menus) menus = findComponent<MenuController>();
    if (!menus) return;
    showAll({menus->soundIsOnButton, menus->soundIsOnLabel}, soundIsOn);
    showAll({menus->soundIsOffButton, menus->soundIsOffLabel}, !soundIsOn);
}

void SoundController::turnDownVolumeForAd() {
    // The flag holds back new sounds in the calls that test it; the duck takes down the sources
    // themselves.
    adIsShowing = true;
    for (const Ref<AudioSourceController>& source : effectSources) source->duckToVolume(0);
}

void SoundController::turnUpVolumeAfterAd() {
    adIsShowing = false;
    for (const Ref<AudioSourceController>& source : effectSources) source->unDuck();
}

void SoundController::disableAllLoopingSources() {
    // Only the sources are stopped. loopControllers and compoundControllers keep their entries, so
    // a running compound event goes on counting down.
    for (const Ref<AudioSourceController>& source : effectSources)
        if (source->isLooping()) source->stopSource();
}

void SoundController::stopAllSources() {
    for (const Ref<AudioSourceController>& source : effectSources) source->switchSound(false);
}

}  // namespace game
