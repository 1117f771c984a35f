/*
 * Shrinks the interface on a television and sets margins for a notch and a banner. UpdateDisplay
 * runs at start and at each change of resolution, ResetRectForBanner when a banner comes or goes;
 * both end in keepClear, which picks the margins by device, and SetRect writes them.
 * OffsetScreenSafe undoes the shrinking for a single panel.
 */
#include "ui/display/ScreenSafe.h"

#include <cmath>
#include <string>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/interface/Canvas.h"
#include "foundation/NotificationServer.h"
#include "world/LODController.h"

namespace game {

COMPONENT(ScreenSafe) {
    FIELD(bannerOffset);
    FIELD(insetPixelsPerUnit);
}
COMPONENT(OffsetScreenSafe) { MESSAGE(panelWillMoveIn); }

void ScreenSafe::start() {
    NotificationServer::instance().addObserver(*this, "ScreenResolutionChanged", &ScreenSafe::UpdateDisplay);
    UpdateDisplay();
}

// Pairs with addObserver in start.
void ScreenSafe::destroyed() { NotificationServer::instance().removeObserver(&object(), "ScreenResolutionChanged"); }

void ScreenSafe::UpdateDisplay() {
    scale = LODController::IsTVDevice() ? 0.95f : 1;
    // A canvas takes the scale as its own shrink value; any other object is scaled directly.
    if (const Ref<Canvas> canvas = object().component<Canvas>())
        canvas->shrink = scale;
    else
        object().setLocalScale({scale, scale, 1});
    keepClear(false);
}

void ScreenSafe::ResetRectForBanner(bool show) {
    // A rectangle of 1000 by 1800 gets 120, since 1000 is over 900; one of 800 by 1800 gets 190.
    bannerOffset = myRect().width() > 0.5f * myRect().height() ? 120 : 190;
    log::info("ResetRectForBanner bannerOffset:" + toText(bannerOffset));
    keepClear(show);
}

void ScreenSafe::keepClear(bool withBanner) const {
    if (LODController::IsIPhoneX())
        SetiPhoneXSafeArea(myRect(), false, withBanner);
    else
        ResetRect(myRect(), withBanner);
}

void ScreenSafe::SetiPhoneXSafeArea(WidgetRect& rect, bool invert, bool withBanner) const {
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    // With neither a setting nor a canvas the unit stays at 0 or below, and the insets count as 0
    // instead of being divided by it.
    const float unit = insetPixelsPerUnit > 0 || !canvas ? insetPixelsPerUnit : canvas->scale();
    // An inset of 100 pixels at 2.33 a unit gives 42, or -42 when inverted. The banner is added
    // afterwards and is not inverted.
    const auto units = [&](float pixels) { return unit > 0 ? std::trunc(pixels / unit) * (invert ? -1.0f : 1.0f) : 0; };
    SetRect(rect, units(LODController::SafeScreenInsetLeft()),
            units(LODController::SafeScreenInsetTop()) + (withBanner ? bannerOffset : 0),
            units(LODController::SafeScreenInsetRight()), units(LODController::SafeScreenInsetBottom()));
}

void ScreenSafe::ResetRect(WidgetRect& rect, bool withBanner) const {
    SetRect(rect, 0, withBanner ? bannerOffset : 0, 0, 0);
}

void ScreenSafe::SetRect(WidgetRect& rect, float left, float top, float right, float bottom) {
    const Ref<Canvas> canvas = rect.object().component<Canvas>();
    // Offsets are measured from the lower left and upper right corners, so going inwards is
    // negative at the right and top.
    if (!canvas) return rect.setOffsets({left, bottom}, {-right, -top});
    canvas->lowerMargin = {left, bottom};
    canvas->upperMargin = {right, top};
    canvas->fit();
}

void OffsetScreenSafe::panelWillMoveIn() {
    const Ref<ScreenSafe> safe = object().componentAbove<ScreenSafe>();
    if (safe && safe->scale != 1) {
        // For a scale of 0.95 this is about 1.063.
        const float scale = 1 / safe->scale + 0.01f;  // a little more, so that no seam shows
        object().setLocalScale({scale, scale, 1});
    }
    // Reaches 200 units beyond the top.
    object().component<WidgetRect>()->setOffsets({}, {0, 200});
}

}  // namespace game
