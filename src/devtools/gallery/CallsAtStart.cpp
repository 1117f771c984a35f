/*
 * Registers the call list and a frame order of 100, meant to put its start behind the others.
 */
#include "devtools/gallery/CallsAtStart.h"

namespace game {

COMPONENT(CallsAtStart) {
    FIELD(calls);
    FRAME_ORDER(100);
}

}  // namespace game
