#include "devtools/autoplay/PanelAutoplayer.h"

namespace game {

COMPONENT(PanelAutoplayer) {}

}  // namespace game
