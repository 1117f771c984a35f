/*
 * Writes a smoothed frame rate with one decimal into a label, which it takes from its own object
 * if none is set.
 */
#include "devtools/debug/FPSDisplay.h"

#include <algorithm>
#include <cmath>

namespace game {

COMPONENT(FPSDisplay) { FIELD(myText); }

void FPSDisplay::update() {
    if (!myText) myText = object().component<Label>();
    const float frame = Time::delta;
    // Moves part of the way towards the current rate: at 60 frames a second, 2/60 or one thirtieth
    // of the gap. The limit of 1 keeps frames longer than half a second from overshooting, and a
    // frame of no length is skipped to avoid dividing by zero.
    if (frame > 0) lowPassFilterValue += (1 / frame - lowPassFilterValue) * std::min(2 * frame, 1.0f);
    // Rounds to whole tenths first, then splits them: 59.94 becomes 599 and shows as "59.9".
    const long tenths = std::lround(lowPassFilterValue * 10);
    myText->text = std::to_string(tenths / 10) + "." + std::to_string(tenths % 10);
}

}  // namespace game
