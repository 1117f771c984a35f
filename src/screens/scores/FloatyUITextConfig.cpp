/*
 * Holds one text colour, white unless the field is set.
 */
#include "screens/scores/FloatyUITextConfig.h"

namespace game {

COMPONENT(FloatyUITextConfig) { FIELD(floatyTextColour); }

}  // namespace game
