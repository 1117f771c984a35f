/*
 * Blends run in a chain, the end of each one starting the next, until `stopAll` breaks it.
 */
#include "ui/motion/PulsatingColors.h"

#include <algorithm>

#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(PulsatingColors) {
    FIELD(colors);
    FIELD(myImage);
    FIELD(pulseTime);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void PulsatingColors::panelWillMoveIn() {
    // A second message would otherwise start a second chain beside the first.
    stopAll();
    if (myImage && !colors.empty()) pulseToNextColor();
}

void PulsatingColors::pulseToNextColor() {
    // The first blend goes to the second colour; a single colour blends to itself.
    index = (index + 1) % colors.size();
    AnimationHelper::lerpMe(
        this, std::max(pulseTime, 0.01f),
        [this, startColor = myImage->color, endColor = colors[index]](float part) {
            myImage->color = lerp(startColor, endColor, clamp01(part));
        },
        [this] { pulseToNextColor(); });
}

}  // namespace game
