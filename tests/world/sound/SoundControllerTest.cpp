/*
 * Tests how SoundController hands out its three sources and what it does during adverts, with
 * sound switched off, with crowds of enemies and with the sounds of a place. Each test starts the
 * controller with the library below before it plays anything. Most checks compare the controller
 * that a call returns with a source's index, or count how many sources play.
 */
#include "world/sound/SoundController.h"

#include "engine/data/Preferences.h"
#include "ui/menus/MenuController.h"
#include "world/sound/SoundScene.h"

namespace game {
namespace {

using SoundControllerTest = SoundScene;

// The eight spaces matter, as start() puts these fields under a SoundLibrary component. Keys have
// capitals here while the tests mostly ask in small letters, so a lookup must not depend on case.
// Equal least and greatest delays fix the random event at 2 seconds.
constexpr const char* kLibrary = R"(
        coinPickup
            clipList long
        defaultEngineLoop
            clip short
        enemyAppearSounds
            -
                key Crab
                audioList
                    clipList short
        playerDeathScreams
            -
                key Cat
                audioList
                    clipList short
        terrainLoopSounds
            -
                key Island
                audio
                    clip long
                    volume 0.5
        compoundSoundEvents
            -
                eventKey Beach
                minimumTimeDelay 2
                maximumTimeDelay 2
                backgroundLoop
                    audioList
                        clipList long
                randomEvents
                    audioList
                        clipList short
)";

TEST_F(SoundControllerTest, GivesOutIdleSourcesInTurnAndCutsOffNoLoopWhenAllPlay) {
    start(kLibrary);
    const auto next = [&] { return SoundController::playSoundEvent(SoundEventType::coinPickup); };
    EXPECT_FALSE(SoundController::playSoundEvent(SoundEventType::none));
    // The loop takes the first source and keeps it for the rest of the test.
    const Ref<AudioSourceController> music = sounds->playTerrainLoopEvent("island");
    EXPECT_EQ(music, sounds->effectSources[0]);
    EXPECT_EQ(next(), sounds->effectSources[1]);
    // Half the length of the clip, so the sound in source 1 still plays and the next one has to
    // move on to source 2.
    scene.seconds(0.5);
    EXPECT_EQ(next(), sounds->effectSources[2]);
    // The loop in source 0 is passed over, and source 1, the sound that began first, gives way. It
    // does so again for each further call at the same moment.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(next(), sounds->effectSources[1]) << "all are busy";
    EXPECT_EQ(source(music).clip->name, "long");
    EXPECT_TRUE(music->isPlaying() && music->isLooping());
}

TEST_F(SoundControllerTest, DuringAnAdvertOnlyLoopsAndScreamsStart) {
    start(kLibrary);
    const Ref<AudioSourceController> music = sounds->playTerrainLoopEvent("island");
    sounds->turnDownVolumeForAd();
    // Turned down twice but up only once below: the second call must neither need a second turning
    // up nor take 0 for the usual volume.
    sounds->turnDownVolumeForAd();
    scene.seconds(0.3);
    EXPECT_FLOAT_EQ(source(music).volume, 0);
    EXPECT_FALSE(SoundController::playSoundEvent(SoundEventType::coinPickup));
    EXPECT_FALSE(SoundController::playLoopingEvent("beachloop", "waves"));
    sounds->playEnemyAppearEvent("crab");
    // The one that plays is the music, which runs on at volume 0; the enemy added nothing.
    EXPECT_EQ(playing(), 1);
    EXPECT_TRUE(sounds->playPlayerDeathEvent("cat")->isPlaying());
    const Ref<AudioSourceController> next = sounds->playTerrainLoopEvent("island");
    // A loop that begins during the advert has its full volume of 0.5 at once, while the older one
    // stays at 0.
    EXPECT_FLOAT_EQ(source(next).volume, 0.5f);

    sounds->turnUpVolumeAfterAd();
    // Long enough for the volume to return and for the scream of a tenth of a second to end, which
    // leaves a source for the coin.
    scene.seconds(0.3);
    EXPECT_FLOAT_EQ(source(music).volume, 0.5f);
    EXPECT_FLOAT_EQ(source(next).volume, 0.5f);
    EXPECT_TRUE(SoundController::playSoundEvent(SoundEventType::coinPickup));
}

TEST_F(SoundControllerTest, EnemiesThatAppearTogetherAreHeardOneAfterAnother) {
    start(kLibrary);
    scene.seconds(1);
    for (int i = 0; i < 3; ++i) sounds->playEnemyAppearEvent("crab");
    EXPECT_EQ(playing(), 1);
    int heard = 1, most = 1;
    for (int i = 0, before = 1; i < 30; ++i) {
        scene.frames();
        // Only a rise counts as a new sound. If one took over from another within a single frame,
        // the count would stay at 1 and miss it, so reaching 3 needs a pause between them that a
        // frame can see.
        heard += std::max(playing() - before, 0);
        before = playing();
        most = std::max(most, before);
    }
    EXPECT_EQ(heard, 3);
    EXPECT_EQ(most, 1) << "each takes a tenth of a second";
}

TEST_F(SoundControllerTest, APlaceHasALoopAndSoundsNowAndThen) {
    start(kLibrary);
    EXPECT_FALSE(SoundController::playCompoundEvent("desert"));
    EXPECT_TRUE(SoundController::playCompoundEvent("beach"));
    scene.seconds(1.5);
    EXPECT_TRUE(SoundController::playCompoundEvent("BEACH"));
    EXPECT_EQ(playing(), 1);
    // The loop lasts one second, so 1.5 seconds after the first call it stands at 0.5. Had the
    // second call begun it again, it would stand at 0.
    EXPECT_NEAR(source(0).time(), 0.5, 0.03) << "the second call starts nothing anew";
    // Now 2.05 seconds after the first call: the random event came at 2 and lasts until 2.1, so it
    // is caught in the middle.
    scene.seconds(0.55);
    EXPECT_EQ(playing(), 2);
    SoundController::stopCompoundEvent("Beach");
    // Time for two more random events, which must not come after the stop.
    scene.seconds(4);
    EXPECT_EQ(playing(), 0);
}

TEST_F(SoundControllerTest, RemembersWhetherThePlayerWantsSound) {
    // Stored before start(), because the controller has to come up silent.
    preferences().setInt("QVR_sound_is_on", 0);
    start(kLibrary);
    // With sound off the call still returns a controller, which is why it can be dereferenced
    // here; it just does not play.
    const auto plays = [] { return SoundController::playSoundEvent(SoundEventType::coinPickup)->isPlaying(); };
    EXPECT_FALSE(plays());

    SceneObject &on = scene.object("On"), &off = scene.object("Off");
    scene.add<MenuController>({{"soundIsOnButton", on}, {"soundIsOffLabel", off}});
    preferences().setInt("QVR_sound_is_on", 1);
    // The stored value has changed behind the controller's back, and this notification makes it
    // count.
    NotificationServer::instance().postNotification("SoundOptionButtonsShouldShow");
    EXPECT_TRUE(plays());
    EXPECT_TRUE(on.isActive());
    EXPECT_FALSE(off.isActive());

    const Ref<AudioSourceController> engine = SoundController::playSoundEvent(SoundEventType::defaultEngineLoop);
    sounds->turnSoundOff();
    EXPECT_EQ(playing(), 0);
    const Ref<AudioSourceController> music = sounds->playTerrainLoopEvent("island");
    // Three calls for three sources, two of which hold loops that wait. If a silent coin could
    // take one of those, a loop would be missing below.
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(plays()) << "and takes the place of no loop";
    sounds->turnSoundOn();
    EXPECT_TRUE(engine->isPlaying() && music->isPlaying());
    // The two loops come back, but the coins that were asked for in the silence are not made up
    // for.
    EXPECT_EQ(playing(), 2);
    sounds->turnSoundOff();
    EXPECT_FALSE(on.isActive());
    EXPECT_TRUE(off.isActive());
    // The fallback is 1, so a value that was not stored would fail here.
    EXPECT_EQ(preferences().getInt("QVR_sound_is_on", 1), 0);
}

}  // namespace
}  // namespace game
