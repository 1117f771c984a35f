#include "progression/pilots/CharacterHead.h"

namespace game {

COMPONENT(CharacterHead) {}

}  // namespace game
