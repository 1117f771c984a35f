/*
 * Registers the label type as a component based on Label.
 */
#include "ui/language/NonScalingText.h"

namespace game {

COMPONENT(NonScalingText) { BASE(Label); }

}  // namespace game
