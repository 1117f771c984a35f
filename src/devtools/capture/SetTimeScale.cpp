/*
 * Registers timeScaleForCapture by name, so that start() can apply a value set from outside.
 */
#include "devtools/capture/SetTimeScale.h"

namespace game {

COMPONENT(SetTimeScale) { FIELD(timeScaleForCapture); }

}  // namespace game
