/*
 * Requests the cloud configuration if there is a controller, then registers the shared commands,
 * which must come before the script that may use them.
 */
#include "devtools/debug/CommandTester.h"

#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/SharedCommands.h"

namespace game {

COMPONENT(CommandTester) {}

void CommandTester::start() {
    if (const auto configuration = ConfigurationController::instance()) configuration->getLatestConfigFromCloud([] {});
    SharedCommands::registerSharedCommands();
    CommandDispatch::run("bootstrap");
}

}  // namespace game
