#include "devtools/debug/CommandTester.h"

#include "config/CommandDispatch.h"
#include "config/SharedCommands.h"

namespace game {

COMPONENT(CommandTester) {}

void CommandTester::start() {
    SharedCommands::registerSharedCommands();
    CommandDispatch::run("bootstrap");
}

}  // namespace game
