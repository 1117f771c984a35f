/*
 * Gives the sound tests a scene with two clips made from recipes and, after start(), a
 * bootstrapped SoundController. start() turns the given text into a library blueprint and builds
 * the controller with its sources around it. Before that `sounds` is null, so source(int) and
 * playing() must wait for it; the static source() works without it.
 */
#pragma once
#include "TestScene.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/services/Outside.h"
#include "engine/sound/AudioSource.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"

namespace game {

/// A sound controller with three sources, and two clips to play: `long` takes a second, `short` a tenth.
class SoundScene : public testing::Test {
protected:
    SoundScene() {
        // Comes before anything is added to the scene, so that stored data goes into the temporary
        // folder from the beginning.
        Outside::current().keepDataIn(folder.path);
        scene.add<AnimationHelper>();
        scene.content(R"(
SoundRecipe long
    seconds 1
    layers
        -
            hold 1
SoundRecipe short
    seconds 0.1
    layers
        -
            hold 1
)");
    }

    /// `library` are the fields of the sound library.
    void start(const std::string& library) {
        // The blueprint must exist before the controller is built, since @Library refers to it.
        // `library` follows directly, so its fields need eight spaces.
        scene.content("blueprint Library\n    SoundLibrary\n" + library);
        sounds = scene
                     .build(R"(
object Sounds
    SoundController
        soundLibraryBlueprint @Library
        effectSources A, B, C
    object A
        AudioSource
        AudioSourceController
    object B
        AudioSource
        AudioSourceController
    object C
        AudioSource
        AudioSourceController
)")
                     ->component<SoundController>();
        sounds->bootstrap();
    }
    AudioSource& source(int index) {
        // Relies on each controller sharing its object with the AudioSource, as A, B and C do.
        return *sounds->effectSources[std::size_t(index)]->object().component<AudioSource>();
    }
    static AudioSource& source(const Ref<AudioSourceController>& controller) {
        return *controller->object().component<AudioSource>();
    }
    int playing() {
        int count = 0;
        // A loop turned down to volume 0 still counts as playing.
        for (const Ref<AudioSourceController>& each : sounds->effectSources) count += each->isPlaying();
        return count;
    }

    // Declared before the scene and therefore destroyed after it, so the folder is still there
    // while the scene is taken down.
    TemporaryFolder folder;
    TestScene scene;
    Ref<SoundController> sounds;
};

}  // namespace game
