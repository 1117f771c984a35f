/*
 * Tests what SoundLibrary makes of its fields: which event has a sound, and how pitch, volume and
 * choice of clip follow from settings and from what was played shortly before. The tests write a
 * library as text, start the controller with it and look at the source that an event returns. The
 * last one reads the game's own content instead.
 */
#include "world/sound/SoundLibrary.h"

#include <set>

#include "config/EnvironmentController.h"
#include "engine/data/Preferences.h"
#include "engine/sound/SoundRecipe.h"
#include "world/sound/SoundScene.h"

namespace game {
namespace {

using SoundLibraryTest = SoundScene;

TEST_F(SoundLibraryTest, EveryEventButThreeHasItsSound) {
    const FieldKind *list = &fieldKind<PitchedAudioList>(), *loop = &fieldKind<LoopedAudio>();
    std::string library;
    // Fills the library from its own field table, so a new field of these two kinds gets a clip
    // without a change here.
    for (const FieldRow& field : TypeOf<SoundLibrary>::info.fields)
        if (field.kind == list || field.kind == loop)
            library += "        " + std::string(field.name) + "\n            " +
                       (field.kind == list ? "clipList" : "clip") + " short\n";
    start(library);
    std::vector<std::string> silent;
    for (const EnumNames::Member& event : enumNames(SoundEventType()).members()) {
        const Ref<AudioSourceController> source = SoundController::playSoundEvent(SoundEventType(event.value));
        // Events that return nothing or do not play are gathered by name, so a new event without a
        // sound shows up in the comparison below.
        if (!source || !source->isPlaying()) silent.push_back(event.name);
        // Frees the source for the next event; there are only three.
        if (source) source->stopSource();
    }
    EXPECT_EQ(silent, (std::vector<std::string>{"none", "enemyCustomShootSound", "beefyMainGun"}));
}

TEST_F(SoundLibraryTest, HitsRiseWithAllThatIsHeardAndFallBackInTheQuiet) {
    start("        bulletHits\n            clipList short\n            volume 0.5\n");
    const auto hit = [&] {
        // A frame between hits is needed, because of several hits at one moment just one is heard.
        scene.frames();
        return source(SoundController::playSoundEvent(SoundEventType::bulletHit)).pitch;
    };
    const auto playOthers = [](int count) {
        for (int i = 0; i < count; ++i) SoundController::playSoundEvent(SoundEventType::beefyMainGun);
    };
    EXPECT_NEAR(hit(), 1, 0.06f);
    // These events have no sound of their own, yet they raise the pitch of the hits: about 0.3 for
    // some thirty events. The 0.2 seconds that follow are too short for it to fall back.
    playOthers(29);
    scene.seconds(0.2);
    EXPECT_NEAR(hit(), 1.3f, 0.08f);
    playOthers(200);
    std::set<float> pitches;
    for (int i = 0; i < 10; ++i) pitches.insert(hit());
    EXPECT_GT(pitches.size(), 8u) << "none sounds like the last";
    // The 200 others would lead far higher at that rate, so 1.5 is the limit. The lowest and
    // highest of ten pitches stay near it, which bounds the random spread.
    EXPECT_NEAR(*pitches.begin(), 1.5f, 0.1f);
    EXPECT_NEAR(*pitches.rbegin(), 1.5f, 0.1f);
    scene.seconds(0.35);
    EXPECT_NEAR(hit(), 1, 0.06f);
}

TEST_F(SoundLibraryTest, AVolleyIsHeardToHitOnce) {
    start("        bulletHits\n            clipList long\n");
    for (int frame = 1; frame <= 2; ++frame, scene.frames()) {
        for (int i = 0; i < 30; ++i) SoundController::playSoundEvent(SoundEventType::bulletHit);
        // The long clip of the first frame still plays in the second, so the count is 1 and then
        // 2, although thirty hits are asked for each time.
        EXPECT_EQ(playing(), frame);
    }
}

TEST_F(SoundLibraryTest, SettingsAndRepeatsChangeTheVolume) {
    start(R"(
        coinPickup
            clipList long
            volume 0.5
            dampenOverlaps yes
            pitchCurve 0 2, 1 2
)");
    scene.seconds(3);
    const auto volume = [&] { return source(SoundController::playSoundEvent(SoundEventType::coinPickup)).volume; };
    EXPECT_FLOAT_EQ(volume(), 0.5f);
    EXPECT_FLOAT_EQ(volume(), 0) << "at the same moment";
    scene.seconds(0.05);  // a tenth of what it takes at twice the speed
    // Half of the usual 0.5 has come back after this short pause.
    EXPECT_NEAR(volume(), 0.25f, 0.01f);
    // The value is found by the name of the clip and replaces the library's 0.5. After the second
    // that follows, no overlap lowers it.
    EnvironmentController::addEnvironmentValueForKey("0.8", "sound volume long");
    scene.seconds(1);
    EXPECT_FLOAT_EQ(volume(), 0.8f);
}

TEST_F(SoundLibraryTest, MusicOfALandscapeTakesTurns) {
    start(R"(
        terrainLoopSounds
            -
                key Island_morning
                audio
                    clip short
            -
                key Desert
                audio
                    clip long
            -
                key ISLAND_noon
                audio
                    clip long
)");
    std::string before;
    for (int i = 0; i < 6; ++i) {
        // "island" fits both Island_morning and ISLAND_noon, by the beginning of the key and
        // whatever the case. Their clips differ, so the name tells which one was taken.
        const std::string now = source(sounds->playTerrainLoopEvent("island")).clip->name;
        EXPECT_NE(now, before);
        before = now;
    }
    EXPECT_TRUE(sounds->playTerrainLoopEvent("desert"));
    // With a single entry there is no other to turn to, so it must be given again rather than
    // nothing.
    EXPECT_TRUE(sounds->playTerrainLoopEvent("desert"));
    EXPECT_FALSE(sounds->playTerrainLoopEvent("sea"));
    preferences().setInt("disable_terrain_music", 1);
    EXPECT_FALSE(sounds->playTerrainLoopEvent("desert"));
}

TEST(SoundContent, TheLibraryFindsItsClipsAndAllNotesCanBePlayed) {
    TestScene scene;
    Assets& assets = Assets::current();
    assets.readFolder("content");
    instantiate("SoundController")->send("bootstrap");
    for (const std::string& name : assets.names(TypeOf<SoundRecipe>::info)) {
        // A copy, so the recipe among the assets keeps its own speed and layers.
        SoundDescription hurried = *assets.get<SoundRecipe>(name);
        hurried.stepsPerMinute = 1e5f;
        // One plain layer for each track and a very high tempo keep the rendering short, while the
        // notes are still gone through.
        for (SoundTrack& track : hurried.tracks) track.layers = {SoundLayer()};
        EXPECT_NO_THROW(hurried.render()) << name;
    }
}

}  // namespace
}  // namespace game
