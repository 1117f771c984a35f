#include "devtools/PanelAutoplayer.h"

namespace game {

COMPONENT(PanelAutoplayer) {}

}  // namespace game
