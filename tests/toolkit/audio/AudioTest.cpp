/*
 * Builds small scenes with sound components and steps them through simulated time.
 * AudioControllerTest shares one controller with six effect channels, a bank and two music
 * sources; its tests cover picking clips and channels, banks that start by themselves, and fading
 * between pieces of music. The last two tests build their own scenes, one for playing a file found
 * through a JSON list, the other for sliding a group of sources.
 */
#include <filesystem>
#include <set>

#include "TestScene.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/sound/AudioSource.h"
#include "toolkit/audio/AudioBank.h"
#include "toolkit/audio/AudioBankExternal.h"
#include "toolkit/audio/AudioClipPlayback.h"
#include "toolkit/audio/AudioController.h"
#include "toolkit/audio/AudioTransformPan.h"

namespace Tessera {

class AudioControllerTest : public testing::Test {
protected:
    // Registers a new clip under the given name. The names differ while the sound file is the
    // same, so tests can tell clips apart by pointer.
    AudioClip* clip(const char* name) {
        AudioClip& made = Assets::current().make<AudioClip>(name);
        made.load("tests/engine/sound/long.ogg");
        return &made;
    }

    // Must stay above player, whose initialiser builds its objects in this scene.
    TestScene scene;
    AudioController& player = *scene
                                   .build(R"(
object Player
    AudioController
        fxClips Channels
        musicSourceA A
        musicSourceB B
        audioBanks Bank
    object Channels
        AudioClipPlayback
            numChannels 6
    object Bank
        AudioBank
            audioBankName Big Bangs
    object A
        AudioSource
    object B
        AudioSource)")
                                   ->component<AudioController>();
};

TEST_F(AudioControllerTest, ABankPlaysAllBeforeAnyAgainAndCutsNoneOff) {
    player.audioBanks[0]->clips = {clip("one"), clip("two"), clip("three")};
    scene.frames();
    // The bank is found by a part of its name, whatever the case: bANG matches Big Bangs. Six
    // plays take up the six channels.
    for (int i = 0; i < 6; ++i) EXPECT_TRUE(player.PlayRandomFromBank("bANG"));
    const auto& channels = player.fxClips->sources;
    // Channels 0 to 2 hold the first round and 3 to 5 the second. A set of size 3 means that no
    // clip came twice within a round.
    for (const size_t first : {0u, 3u})
        EXPECT_EQ(
            (std::set<AudioClip*>{channels[first]->clip, channels[first + 1]->clip, channels[first + 2]->clip}.size()),
            3u);
    // With each channel busy the clip is turned away with -1 instead of cutting another off. Once
    // channel 4 is stopped, the same call returns 4.
    EXPECT_EQ(player.PlayClip(clip("late"), 1, false), -1);
    EXPECT_TRUE(scene.logged("No free AudioSource playing late"));
    player.StopClip(4);
    EXPECT_EQ(player.PlayClip(clip("late"), 1, false), 4);
    EXPECT_FALSE(player.PlayRandomFromBank("whimper"));
    EXPECT_EQ(player.PlayButtonPress(1), -1);
    scene.expectError("Was not sent an AudioClip");
}

TEST_F(AudioControllerTest, ABankThatPlaysByItselfWaitsForClipsAndGoesOnWhenShownAgain) {
    AudioBank& bank = *player.audioBanks[0];
    bank.autoPlayBank = bank.musicBank = true;
    scene.seconds(0.5);
    // The bank has no clips yet, and half a second of waiting leaves one message in the log, not
    // one per frame.
    EXPECT_EQ(scene.log.size(), 1u);
    bank.clips = {clip("tune")};
    scene.seconds(0.6);
    EXPECT_TRUE(player.fxClips->sources[0]->isPlaying());

    player.StopClip(0);
    bank.object().setActive(false);
    bank.object().setActive(true);
    // No frame runs in between, so showing the bank again must start it at once.
    EXPECT_TRUE(player.fxClips->sources[0]->isPlaying());
}

TEST_F(AudioControllerTest, MusicFadesOverAlsoInTheMiddleOfAFade) {
    AudioSource &a = *player.musicSourceA, &b = *player.musicSourceB;
    player.PlayMusic(clip("first"), 0.8f);
    // Asking again for the piece that is already playing changes nothing: the fade below still
    // starts from 0.8, not 0.1.
    player.PlayMusic(a.clip, 0.1f);
    player.PlayMusic(clip("second"), 0.6f);
    scene.seconds(0.2);
    // After 0.2 seconds the fade is halfway: the old piece has gone from 0.8 to 0.4, the new one
    // from 0 to 0.3 of 0.6.
    EXPECT_NEAR(a.volume, 0.4f, 1e-3f);
    EXPECT_NEAR(b.volume, 0.3f, 1e-3f);
    // Both sources are still sounding at this point. The third piece ends up on A at full volume,
    // and B has stopped.
    player.PlayMusic(clip("third"), 1);
    scene.seconds(0.5);
    EXPECT_TRUE(a.isPlaying() && !b.isPlaying() && !player.IsFadingMusic());
    EXPECT_EQ(a.volume, 1);
}

TEST(AudioStreamFromFile, PlaysTheFirstFileThatFitsAndNamesWhatIsBroken) {
    // Entries count in the order of the file, not of the alphabet: bank b comes before a, so owl
    // finds Owls.ogg by a part of its name in any case. A broken entry is reported without keeping
    // a good one from playing, whereas a listed file that does not exist leaves the source silent.
    const struct {
        const char *list, *error;
        bool plays;
    } rows[] = {
        {R"({"BANKS": {"b": {"x": {"file": "Owls.ogg"}}, "a": {"y": {"file": "owl"}}}})", nullptr, true},
        {R"({"BANKS": {"b": {"x": {"file": "Owls.ogg"}}, "a": {"y": 3}}})", "\"y\" names no", true},
        {R"({"BANKS": {"b": {"x": {"file": "owlet.ogg"}}}})", "owlet.ogg: there is no such file", false},
        {"hoot", "FileList.json: it is no JSON", false},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.list);
        // Declared before the scene, so that the folder outlives the objects that read from it.
        const TemporaryFolder folder;
        std::filesystem::create_directory(folder.path / "ogg");
        std::filesystem::copy("tests/engine/sound/long.ogg", folder.path / "ogg/Owls.ogg");
        files::write(folder.path / "ogg/FileList.json", row.list);
        TestScene scene;
        SceneObject& object = *scene.build(
            "object Owl\n    AudioSource\n    AudioStreamFromFile\n        externalBank .\n        fileName owl\n"
            "    AudioBankExternal\n        fileLocation " +
            folder.path.string());
        scene.frames(3);
        EXPECT_EQ(object.component<AudioSource>()->isPlaying(), row.plays);
        if (row.error) scene.expectError(row.error);
    }
}

TEST(AudioTransformPan, EasesItsSourcesPastTheListener) {
    TestScene scene;
    SceneObject& group = *scene.build(R"(
object Group
    position 1 0 0
    AudioTransformPan
    object Low
        position -2 0 0
    object High
        position 6 0 0)");
    scene.frames();
    // At the start Low stands at x = 1, the place given to the group.
    EXPECT_EQ(group.find("Low")->position().x, 1);
    group.send("SetTarget", 2);
    scene.frames(1, 0.75);
    // The movement eases in: 0.75 seconds bring it just a sixteenth of the way.
    EXPECT_NEAR(group.component<AudioTransformPan>()->normalisedValue, 0.0625f, 1e-4f);
    scene.frames(5, 0.75);
    // SetTarget was sent 2, yet the slide ends with High exactly at x = 1.
    EXPECT_EQ(group.find("High")->position().x, 1);
}

}  // namespace Tessera
