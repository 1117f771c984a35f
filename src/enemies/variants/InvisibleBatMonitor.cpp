/*
 * Switches its own object and the bat's geometry on at start.
 */
#include "enemies/variants/InvisibleBatMonitor.h"

namespace game {

COMPONENT(InvisibleBatMonitor) { FIELD(batGeo); }

void InvisibleBatMonitor::start() {
    object().setActive(true);
    batGeo->setActive(true);
}

}  // namespace game
