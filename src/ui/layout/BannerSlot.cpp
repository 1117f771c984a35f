/*
 * Moves the banner to a slot and gives the widgets and horizontal rows below this object, hidden
 * ones included, their common measures.
 */
#include "ui/layout/BannerSlot.h"

#include "engine/interface/ListLayout.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(BannerSlot) {
    FIELD(banner);
    FIELD(slotHeight);
    FIELD(bannerHeight);
    FIELD(yOffset);
    FIELD(slot);
    FIELD(topBottomPadding);
}

void BannerSlot::setBannerSlot(float theSlot) {
    slot = theSlot;
    for (WidgetRect* rect : object().componentsBelow<WidgetRect>(true)) rect->setHeight(bannerHeight);
    // With the default values slot 1 lies at 110 and slot -1 at -110.
    banner->setLocalPosition({0, slot * slotHeight + yOffset, 0});
    for (ListLayout* row : object().componentsBelow<ListLayout>(true))
        if (!row->vertical) row->top = row->bottom = float(topBottomPadding);
}

}  // namespace game
