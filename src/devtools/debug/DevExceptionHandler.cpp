/*
 * Brings caught errors to the developers' error panel. Setup installs one watcher, which posts
 * each error to the main thread; there the menu controller is looked up and shows it.
 */
#include "devtools/debug/DevExceptionHandler.h"

#include "engine/core/CaughtErrors.h"
#include "engine/core/Log.h"
#include "engine/data/MainThread.h"
#include "ui/menus/MenuController.h"

namespace game {

// An empty watcher takes the place of the one installed, so that it does not outlive this system.
DevExceptionHandler::~DevExceptionHandler() { watchCaughtErrors({}); }

void DevExceptionHandler::setupExceptionHandling() {
    // Sets the flag and reads its old value in one step, so a second call returns before it
    // installs anything.
    if (std::exchange(World::current().get<DevExceptionHandler>().isExceptionHandlingSetup, true)) return;
    log::info("SETUP EXCEPTION HANDLER");
    watchCaughtErrors([thread = mainThread()](const std::string& condition, const std::string& place) {
        // The texts are captured by copy, because the posted work runs later, when the references
        // may no longer hold.
        thread.post([condition, place] { handleException(condition, place); });
    });
}

void DevExceptionHandler::handleException(const std::string& condition, const std::string& place) try {
    // Without a menu controller the error is dropped here silently.
    if (const Ref<MenuController> menus = findComponent<MenuController>())
        menus->showException(condition + "\n" + place);
} catch (const std::exception& error) {
    // Not left to the frame, which would bring it back here.
    log::error(std::string("cannot show an error: ") + error.what());
}

}  // namespace game
