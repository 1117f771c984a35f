/*
 * Logs the object's name and position in each update, and passes the object along.
 */
#include "devtools/checks/whereAmI.h"

#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(whereAmI) {}

void whereAmI::update() { ZDebug::Log(object().name, " is at ", Value(object().position()).toText(), &object()); }

}  // namespace game
