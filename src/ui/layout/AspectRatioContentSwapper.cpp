/*
 * Switches between two arrangements by the shape of the screen, each time the panel is about to
 * move in; either may be missing.
 */
#include "ui/layout/AspectRatioContentSwapper.h"

#include "engine/draw/Screen.h"

namespace game {

COMPONENT(AspectRatioContentSwapper) {
    FIELD(contentFor9by16);
    FIELD(contentFor3by4);
    MESSAGE(panelWillMoveIn);
}

void AspectRatioContentSwapper::panelWillMoveIn() {
    constexpr float kBetweenPhoneAndTablet = 0.649519f;
    // At 1080 by 1920 the bound is about 1247, so the screen is narrow.
    const bool isNarrow = float(Screen::width()) < kBetweenPhoneAndTablet * float(Screen::height());
    if (contentFor9by16) contentFor9by16->setActive(isNarrow);
    if (contentFor3by4) contentFor3by4->setActive(!isNarrow);
}

}  // namespace game
