/*
 * Counts the frame time down and at zero takes the next colour, starting over after the last;
 * without colours the text turns white.
 */
#include "ui/motion/TextColorFlash.h"

namespace game {

COMPONENT(TextColorFlash) {
    FIELD(theText);
    FIELD(colors);
    FIELD(colorTimeInterval);
}

void TextColorFlash::update() {
    countdown -= Time::delta;
    if (countdown > 0) return;
    nextColor();
    countdown = colorTimeInterval;
}

void TextColorFlash::nextColor() {
    if (colors.empty()) return changeColor(Color::white);
    // Of several colours, the second is thus the first to be shown.
    colorIndex = (colorIndex + 1) % colors.size();
    changeColor(colors[colorIndex]);
}

void TextColorFlash::changeColor(const Color& color) {
    if (theText) theText->color = color;
}

}  // namespace game
