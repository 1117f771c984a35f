/*
 * Names `key` as a field of the component.
 */
#include "services/GameOnlineParamRequirement.h"

namespace game {

COMPONENT(GameOnlineParamRequirement) { FIELD(key); }

}  // namespace game
