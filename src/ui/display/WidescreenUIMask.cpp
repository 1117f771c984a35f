#include "ui/display/WidescreenUIMask.h"

namespace game {

COMPONENT(WidescreenUIMask) {
    FIELD(maxAspect);
    FIELD(paddingProportion);
}

}  // namespace game
