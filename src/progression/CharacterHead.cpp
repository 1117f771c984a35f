#include "progression/CharacterHead.h"

namespace game {

COMPONENT(CharacterHead) {}

}  // namespace game
