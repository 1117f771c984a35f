#include "engine/input/SuddenEnd.h"

#include <dlfcn.h>

#include <csignal>
#include <cstdlib>
#include <utility>
#include <vector>

#include "engine/core/World.h"

namespace engine {
namespace {

void terminalWasClosed(int) { std::raise(SIGTERM); }

/// Called from within anything that draws, also from what closes the window of a game that has ended already. Xlib
/// ends the program after it.
int displayWasLost(void*) {
    static bool isLeaving = false;
    if (!std::exchange(isLeaving, true) && World::exists()) tellAllThatPlayerIs(true);
    std::_Exit(1);
}

}  // namespace

void tellAllThatPlayerIs(bool elsewhere) {
    const auto& all = World::current().topLevel();
    for (const Ref<SceneObject>& object : std::vector<Ref<SceneObject>>(all.begin(), all.end()))
        if (object) object->broadcast("applicationPaused", elsewhere);
}

void heedSuddenEnds() {
    // Whoever wants the game to outlive its terminal has this signal ignored already.
    if (std::signal(SIGHUP, terminalWasClosed) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    // SDL has loaded that library where the display needs it; the game itself does not.
    using Handler = int (*)(void*);
    if (void* const found = dlsym(RTLD_DEFAULT, "XSetIOErrorHandler"))
        reinterpret_cast<Handler (*)(Handler)>(found)(displayWasLost);
}

}  // namespace engine
