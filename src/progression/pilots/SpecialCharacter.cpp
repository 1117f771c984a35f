#include "progression/pilots/SpecialCharacter.h"

namespace game {

COMPONENT(SpecialCharacter) {}

}  // namespace game
