/*
 * Registers a component on top of Label, with no further fields listed.
 */
#include "ui/layout/NonScalingText.h"

namespace game {

COMPONENT(NonScalingText) { BASE(Label); }

}  // namespace game
