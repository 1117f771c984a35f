/*
 * Checks how the program leaves when its X display is lost. The handler for that is swapped out of
 * Xlib and called directly in death tests, first with a scene alive and then without one.
 */
#include "engine/input/SuddenEnd.h"

#include <dlfcn.h>

#include <csignal>
#include <cstdio>

#include "TestScene.h"

namespace engine {

namespace {

/// What a game does that is left.
class SavesWhenLeft : public Component {
public:
    void applicationPaused(bool paused) { std::fputs(paused ? "saved" : "", stderr); }
};
COMPONENT(SavesWhenLeft) { MESSAGE(applicationPaused); }

TEST(SuddenEnd, AGameWhoseDisplayGoesIsSavedAndOneThatHasEndedAlreadyJustLeaves) {
    void* const library = dlopen("libX11.so.6", RTLD_NOW | RTLD_GLOBAL);
    ASSERT_TRUE(library) << dlerror();
    heedSuddenEnds();
    // Hangups get their default treatment back, so the rest of the test run ends on one as usual.
    std::signal(SIGHUP, SIG_DFL);
    using Handler = int (*)(void*);
    const auto replaceHandler = reinterpret_cast<Handler (*)(Handler)>(dlsym(library, "XSetIOErrorHandler"));
    // XSetIOErrorHandler returns the handler it replaces, so setting a null one is the way to get
    // hold of the current one.
    const Handler displayWasLost = replaceHandler(nullptr);
    {
        TestScene scene;
        scene.add<SavesWhenLeft>();
        EXPECT_EXIT(displayWasLost(nullptr), testing::ExitedWithCode(1), "saved");
    }
    EXPECT_EXIT(displayWasLost(nullptr), testing::ExitedWithCode(1), "^$");
}

}  // namespace

}  // namespace engine
