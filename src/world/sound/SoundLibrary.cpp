/*
 * Holds the sounds of the game and finds the one for an event number, a key or an id, then starts
 * it on the source it is given. bootstrap builds the lookup tables from the fields and must run
 * before fixed, keyed or compound events are asked for; the music of a landscape is searched for
 * on each call. The tables keep pointers into this object, so it must stay in place and
 * compoundSoundEvents must not be resized afterwards. Fixed events also drive up a shared pitch,
 * which update sets back after a pause.
 */
#include "world/sound/SoundLibrary.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/data/Preferences.h"
#include "foundation/device/SystemHelper.h"

namespace game {

// registerSoundActions looks fields up by the names registered here. A field that serves a fixed
// event must therefore bear the name of its enum member or have an entry in otherNames.
COMPONENT(SoundLibrary) {
    FIELD(musicGroup);
    FIELD(fxGroup);
    FIELD(envGroup);
    FIELD(charGroup);
    FIELD(uiGroup);
    FIELD(drumsGroup);
    FIELD(smallExplosions);
    FIELD(medExplosions);
    FIELD(bigExplosions);
    FIELD(bulletHits);
    FIELD(playerExplosion);
    FIELD(fireworksExplosion);
    FIELD(explosionHeavyMetal);
    FIELD(missileLaunch);
    FIELD(playerMissileHit);
    FIELD(coinPickup);
    FIELD(individualCoinSound);
    FIELD(rareCoinDrop);
    FIELD(ticketReward);
    FIELD(buttonClickPositive);
    FIELD(buttonClickNegative);
    FIELD(panelSlideIn);
    FIELD(panelSlideOut);
    FIELD(cuteSlideIn);
    FIELD(gunLoopTier1);
    FIELD(gunLoopTier2);
    FIELD(gunLoopTier3);
    FIELD(gunLoopTier4);
    FIELD(gunLoopExtraBeefy);
    FIELD(defaultEngineLoop);
    FIELD(chargeUpLoop);
    FIELD(engineStart);
    FIELD(chargeUpStart);
    FIELD(weaponsPickup);
    FIELD(wingcatPickup);
    FIELD(playerRevive);
    FIELD(cameraSnap);
    FIELD(questBoxAnimation);
    FIELD(questBoxComplete);
    FIELD(mysteryBoxMove);
    FIELD(mysteryBoxDown);
    FIELD(mysteryBoxClawClick);
    FIELD(mysteryBoxActivate);
    FIELD(mysteryBoxGrab);
    FIELD(mysteryBoxRattle);
    FIELD(mysteryBoxExpand);
    FIELD(mysteryBoxExplode);
    FIELD(freeGiftActivateEvent);
    FIELD(freeGiftExpandEvent);
    FIELD(freeGiftShakeEvent);
    FIELD(freeGiftExplodeEvent);
    FIELD(freeGiftBannerSound);
    FIELD(newCharacterUnlockSound);
    FIELD(sameCharacterUnlockSound);
    FIELD(unlockSecretCharacterEvent);
    FIELD(characterPackUnlockSound);
    FIELD(goldenCharacterUnlockSound);
    FIELD(countdownNumberChange);
    FIELD(countdownComplete);
    FIELD(reviveCountDownNumberChange);
    FIELD(reviveCountdownComplete);
    FIELD(highScoreBanner);
    FIELD(carouselScrollTick);
    FIELD(collectablePickup);
    FIELD(chainsaw);
    FIELD(chainsawHit);
    FIELD(badgerLaunch);
    FIELD(missileTowTruckLaunch);
    FIELD(missileTowTruckHook);
    FIELD(missileFireworksLaunch);
    FIELD(missileFireworksHit);
    FIELD(bite);
    FIELD(pirateCannonBlast);
    FIELD(hyperRayFire);
    FIELD(ufoBossBeam);
    FIELD(zappulation);
    FIELD(bunnyblaster);
    FIELD(rainbowVomit);
    FIELD(cnyBossIceBullet);
    FIELD(critterMorph);
    FIELD(necroSkeletonGun);
    FIELD(heavyMetalBurst);
    FIELD(heavyMetalSkull);
    FIELD(heavyMetalSkullHoming);
    FIELD(bigMissiles);
    FIELD(missionComplete);
    FIELD(missionFail);
    FIELD_NAMING(playerDeathScreams, "pilot");
    FIELD_NAMING(playerFlavorSounds, "pilot");
    FIELD_NAMING(playerKillSounds, "pilot");
    FIELD_NAMING(enemyFlavorSounds, "enemy");
    FIELD_NAMING(enemyAppearSounds, "enemy");
    FIELD_NAMING(enemyKillSounds, "enemy");
    FIELD_NAMING(enemyShootSounds, "enemy");
    FIELD_NAMING(bossActionSounds, "boss action");
    FIELD_NAMING(playerFlavorLoopSounds, "pilot");
    FIELD_NAMING(enemyLoopSounds, "enemy or boss action");
    FIELD_NAMING(enemyWaveLoopSounds, "wave");
    FIELD_NAMING(terrainLoopSounds, "landscape of a tune");
    FIELD(compoundSoundEvents);
    FIELD(fitoutLoop);
    FIELD(questBoxTick);
    FIELD(questBoxSecondTick);
}

void SoundLibrary::bootstrap() {
    registerSoundActions();
    // By reference, because the addresses go into the maps: a pointer to a copy would dangle after
    // each round. When two events share a key, whatever the case of its letters, the later one
    // replaces the earlier.
    for (CompoundSoundEvent& event : compoundSoundEvents) {
        compoundMap[lowered(event.eventKey)] = &event;
        // This makes the background loop an ordinary keyed event, which eventForKey finds under
        // its loopID.
        if (event.hasBackgroundLoop()) eventMap[lowered(event.loopID())] = &event.backgroundLoop.audioList;
    }
}

void SoundLibrary::registerSoundActions() {
    // Here the enum and the field have different names; other events are looked up under the
    // enum's own name.
    static const std::unordered_map<SoundEventType, std::string_view> otherNames = {
        {SoundEventType::explosionSmall, "smallExplosions"},
        {SoundEventType::explosionMedium, "medExplosions"},
        {SoundEventType::explosionBig, "bigExplosions"},
        {SoundEventType::explosionPlayer, "playerExplosion"},
        {SoundEventType::explosionFireworks, "fireworksExplosion"},
        {SoundEventType::bulletHit, "bulletHits"},
    };
    // Joins numbers to sounds by name: coinPickup finds the field coinPickup, while explosionBig
    // goes by way of bigExplosions. A new event thus needs a member and a registered field of the
    // same name, but no new line here.
    for (const EnumNames::Member& member : enumNames(SoundEventType()).members()) {
        const auto event = SoundEventType(member.value);
        const auto other = otherNames.find(event);
        const FieldRow* field = type().field(other == otherNames.end() ? member.name : other->second);
        // A member without a field, such as none, gets no action.
        if (!field) continue;
        void* sound = field->address(static_cast<Object*>(this));
        // The address has no type, so only the kind tells what lies there. Whatever is not a
        // LoopedAudio is taken for a PitchedAudioList, so a field of a third type under the name
        // of an event would be misread.
        if (field->kind == &fieldKind<LoopedAudio>())
            soundActions[event].loop = static_cast<LoopedAudio*>(sound);
        else
            soundActions[event].list = static_cast<PitchedAudioList*>(sound);
    }
}

void SoundLibrary::update() {
    // Each fixed event sets the ticker to 0.3 again, so the pitch falls back to 1 only when that
    // time has passed without one.
    ticker -= Time::delta;
    if (ticker <= 0) pitchAdd = 1;
}

void SoundLibrary::playSoundEventOnSource(SoundEventType event, AudioSourceController& source, float masterVolume) {
    const auto found = soundActions.find(event);
    // An event that is not in the table gets an empty action, and asking adds no entry.
    const SoundAction action = found == soundActions.end() ? SoundAction() : found->second;
    // Of the lists only bulletHit follows pitchAdd; the others draw from their own curve, yet they
    // push it up as well. It rises after the sound has started, so the first hit after a pause is
    // at about 1, and after 20 quick events the next is at about 1.2. The sum itself has no upper
    // end: the cap is applied where it is read.
    if (action.loop)
        action.loop->playOnSourceWithVolume(source, masterVolume);
    else if (event == SoundEventType::bulletHit)
        action.list->playOnSourceWithVolumeBulletPitch(source, masterVolume);
    else if (action.list)
        action.list->playOnSourceWithVolume(source, masterVolume);
    *pitchAdd += 0.01f;
    ticker = 0.3f;
}

namespace {

// Serves lists and loops alike. A missing sound gives false, just as a list without a clip does,
// and playLoop in SoundController turns that into no source.
template <class Sound>
bool playIfThere(Sound* sound, AudioSourceController& source, float masterVolume) {
    return sound && sound->playOnSourceWithVolume(source, masterVolume);
}

// The pitch comes from the position and not by chance, so the same position gives the same pitch,
// or 1 when the curve is empty. The clip is still drawn.
bool playTick(PitchedAudioList& tick, float position, AudioSourceController& source, float masterVolume) {
    return tick.playOnSourceWithVolumeAndPitch(source, masterVolume, tick.pitchAt(position));
}

}  // namespace

// SoundController passes this and the following calls with an id as member pointers of one type,
// so a change to the parameters of one must be made to them all.
bool SoundLibrary::playKeyedSoundEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(eventForKey(id), source, volume);
}
bool SoundLibrary::playPlayerDeathEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForPlayerDeathWithID(id), source, volume);
}
bool SoundLibrary::playPlayerFlavorEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForPlayerFlavorWithID(id), source, volume);
}
bool SoundLibrary::playPlayerKillSoundEventOnSource(const std::string& id, AudioSourceController& source,
                                                    float volume) {
    return playIfThere(audioListForPlayerKillWithID(id), source, volume);
}
bool SoundLibrary::playEnemyFlavorEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForEnemyFlavorWithID(id), source, volume);
}
bool SoundLibrary::playEnemyAppearEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForEnemyAppearWithID(id), source, volume);
}
bool SoundLibrary::playEnemyKillEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForEnemyKillWithID(id), source, volume);
}
bool SoundLibrary::playEnemyShootEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForEnemyShootWithID(id), source, volume);
}
bool SoundLibrary::playBossActionEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(audioListForBossActionWithID(id), source, volume);
}
bool SoundLibrary::playPlayerLoopEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(loopForPlayerWithID(id), source, volume);
}
bool SoundLibrary::playEnemyLoopEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(loopForEnemyWithID(id), source, volume);
}
bool SoundLibrary::playEnemyWaveLoopEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    return playIfThere(loopForEnemyWaveWithID(id), source, volume);
}
bool SoundLibrary::playTerrainLoopEventOnSource(const std::string& id, AudioSourceController& source, float volume) {
    // With the music turned off the lookup gives null, so this returns false and the caller gets
    // no source.
    return playIfThere(loopForTerrainWithID(id), source, volume);
}
bool SoundLibrary::playFitoutLoopEventOnSource(AudioSourceController& source, float volume) {
    // The loop is a member and not an entry in a list, so there is no lookup that could fail.
    return fitoutLoop.playOnSourceWithVolume(source, volume);
}
bool SoundLibrary::playMysterBoxTickOnSource(float position, AudioSourceController& source, float volume) {
    return playTick(questBoxTick, position, source, volume);
}
bool SoundLibrary::playMysteryBoxSecondTickOnSource(float position, AudioSourceController& source, float volume) {
    return playTick(questBoxSecondTick, position, source, volume);
}

// The first match wins, so a second entry with the same key is not reached. The pointer leads into
// the list and holds only until that is resized.
PitchedAudioList* SoundLibrary::withKey(std::vector<KeyedPitchedAudioList>& lists, const std::string& id) {
    for (KeyedPitchedAudioList& each : lists)
        if (SystemHelper::stringsMatch(each.key, id)) return &each.audioList;
    return nullptr;
}

LoopedAudio* SoundLibrary::withKey(std::vector<KeyedLoopedAudio>& loops, const std::string& id) {
    for (KeyedLoopedAudio& each : loops)
        if (SystemHelper::stringsMatch(each.key, id)) return &each.audio;
    return nullptr;
}

LoopedAudio* SoundLibrary::loopForTerrainWithID(const std::string& terrainTable) {
    // This is the setting that turnMusic stores. It is read at each request, so a change counts
    // from the next landscape on, and lastPlayedTerrainLoop is left as it was.
    if (preferences().getInt("disable_terrain_music") == 1) return nullptr;
    std::vector<KeyedLoopedAudio*> candidates;
    // It is enough that the key contains the name, in any case of letters: "desert" finds both
    // "Desert_A" and "desert_b". So one landscape can have several tunes.
    for (KeyedLoopedAudio& each : terrainLoopSounds)
        if (lowered(each.key).find(lowered(terrainTable)) != std::string::npos) candidates.push_back(&each);
    if (candidates.empty()) return nullptr;
    // Leaves out the tune chosen last, so that it does not come twice running; two tunes simply
    // take turns. A single candidate has to stay, or there would be nothing to draw from.
    if (candidates.size() > 1) std::erase(candidates, lastPlayedTerrainLoop);
    // Remembers the entry by its address, across landscapes too, so terrainLoopSounds must not be
    // resized while the game runs.
    lastPlayedTerrainLoop = SystemHelper::randomElement(candidates);
    return &lastPlayedTerrainLoop->audio;
}

PitchedAudioList* SoundLibrary::eventForKey(const std::string& key) {
    // Keys are lowered here as in bootstrap, or a capital letter would miss. find is used because
    // [] would add an empty entry for each unknown key.
    const auto found = eventMap.find(lowered(key));
    return found == eventMap.end() ? nullptr : found->second;
}

CompoundSoundEvent* SoundLibrary::compoundEventForKey(const std::string& key) {
    // SoundController compares these pointers to tell whether an event is running, so a key must
    // lead to the same object each time.
    const auto found = compoundMap.find(lowered(key));
    return found == compoundMap.end() ? nullptr : found->second;
}

}  // namespace game
