#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// Keeps the interface clear of a notch, and of the edges that a television cuts off. It stands on the canvas itself,
/// or on a rectangle that fills it.
class ScreenSafe : public Component {
public:
    float scale = 1;                   // how far the interface has shrunk
    float bannerOffset = 150;          // units that an advert takes at the top
    float insetPixelsPerUnit = 2.33f;  // 0 is as the canvas has it

    void start() override;
    void destroyed() override;

    void UpdateDisplay();
    void ResetRectForBanner(bool show);
    /// `invert` reaches as far out as the notch reaches in.
    void SetiPhoneXSafeArea(WidgetRect& rect, bool invert, bool withBanner) const;
    void ResetRect(WidgetRect& rect, bool withBanner) const;
    static void SetRect(WidgetRect& rect, float left, float top, float right, float bottom);

private:
    WidgetRect& myRect() const { return *object().component<WidgetRect>(); }
    void keepClear(bool withBanner) const;
};

/// Fills the screen, although the interface that it belongs to has shrunk.
class OffsetScreenSafe : public Component {
public:
    void panelWillMoveIn();
};

}  // namespace game
