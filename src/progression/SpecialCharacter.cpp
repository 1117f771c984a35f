/*
 * Registers SpecialCharacter as a component that names no fields.
 */
#include "progression/SpecialCharacter.h"

namespace game {

COMPONENT(SpecialCharacter) {}

}  // namespace game
