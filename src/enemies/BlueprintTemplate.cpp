/*
 * Registers the marker's key as a field under its own name.
 */
#include "enemies/BlueprintTemplate.h"

namespace game {

COMPONENT(BlueprintTemplate) { FIELD(blueprintKey); }

}  // namespace game
