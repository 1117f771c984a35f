/*
 * Drives one AudioSourceController through loops, ducking, fades and switching, and reads the
 * resulting volume from the AudioSource on the same object. The fixture switches sound on first,
 * so a loop is heard as soon as it is played.
 */
#include "world/sound/AudioSourceController.h"

#include "world/sound/SoundScene.h"

namespace game {
namespace {

struct AudioSourceControllerTest : SoundScene {
    AudioSourceControllerTest() {
        AudioSource* added = scene.add<AudioSource>();
        controller = added->object().add<AudioSourceController>();
        controller->switchSound(true);
    }
    void playLoop(float volume) { controller->playClip(Assets::current().get<AudioClip>("long"), volume, true); }
    float volume() { return source(controller).volume; }

    Ref<AudioSourceController> controller;
};

TEST_F(AudioSourceControllerTest, TurnedDownTwiceItComesBackAsLoudAsItWas) {
    playLoop(0.8f);
    controller->duckToVolume(0);
    scene.seconds(0.1);
    // Halfway down from 0.8 after 0.1 seconds, so the whole way takes 0.2.
    EXPECT_NEAR(volume(), 0.4f, 0.01f);
    scene.seconds(0.2);
    EXPECT_FLOAT_EQ(volume(), 0);
    // The volume is 0 by now. If this second call took that as the level to return to, unDuck()
    // would leave the loop silent.
    controller->duckToVolume(0);
    scene.seconds(0.3);
    controller->unDuck();
    scene.seconds(0.05);
    // The same holds partway up: the level to return to must stay 0.8, not the volume of this
    // moment.
    controller->duckToVolume(0);  // in the middle of its way back
    scene.seconds(0.3);
    EXPECT_FLOAT_EQ(volume(), 0);
    controller->unDuck();
    scene.seconds(0.2);
    EXPECT_FLOAT_EQ(volume(), 0.8f);
}

TEST_F(AudioSourceControllerTest, ANewClipIsNotMovedByTheFadeOfTheLast) {
    playLoop(1);
    controller->fadeTo(0, 1);
    scene.seconds(0.5);
    EXPECT_NEAR(volume(), 0.5f, 0.01f);
    // The fade has half a second to go. If it lived on, it would pull the new loop down to 0 as
    // well.
    playLoop(0.7f);
    scene.seconds(1);
    EXPECT_FLOAT_EQ(volume(), 0.7f);
    controller->unDuck();
    scene.seconds(1);
    EXPECT_FLOAT_EQ(volume(), 0.7f) << "turned up without having been turned down";
}

TEST_F(AudioSourceControllerTest, LoopsWaitWhileSoundIsOff) {
    controller->switchSound(false);
    playLoop(0.8f);
    EXPECT_FALSE(controller->isPlaying());
    // The length is known although the loop is only waiting.
    EXPECT_FLOAT_EQ(controller->clipLength(), 1);
    for (int time = 0; time < 2; ++time) {
        controller->switchSound(true);
        EXPECT_TRUE(controller->isPlaying());
        controller->switchSound(false);
        EXPECT_FALSE(controller->isPlaying());
    }
    // Stopping while sound is off must also drop the waiting loop, or switching on would start it
    // again.
    controller->stopSource();
    controller->switchSound(true);
    EXPECT_FALSE(controller->isPlaying()) << "it was stopped meanwhile";
}

}  // namespace
}  // namespace game
