/*
 * Registers a component that is pure data, with the list as its field.
 */
#include "world/ListOfBlueprints.h"

namespace game {

COMPONENT(ListOfBlueprints) { FIELD(blueprints); }

}  // namespace game
