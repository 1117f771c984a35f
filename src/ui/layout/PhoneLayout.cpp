/*
 * Switches widgets between their usual measures and those for an upright phone. The base watches
 * the screen size and calls fit() when it has changed; each derived class then writes to a
 * neighbouring component on its object. They remember the usual values, or what they added, so
 * that turning the screen back restores them.
 */
#include "ui/layout/PhoneLayout.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "ui/layout/BannerSlot.h"
#include "ui/lists/SnappingList.h"

namespace game {

COMPONENT(PhoneLayout) { FIELD(leastHeight); }
COMPONENT(ThumbSized) {
    BASE(PhoneLayout);
    FIELD(least);
}
COMPONENT(PhoneSizedText) {
    BASE(PhoneLayout);
    FIELD(least);
}
COMPONENT(PhoneRect) {
    BASE(PhoneLayout);
    FIELD(position);
    FIELD(extraSize);
}
COMPONENT(PhoneBanner) {
    BASE(PhoneLayout);
    FIELD(slotHeight);
    FIELD(bannerHeight);
}
COMPONENT(PhoneRows) {
    BASE(PhoneLayout);
    FIELD(bannerHeight);
    FIELD(focusedHeight);
}

void PhoneLayout::update() {
    // The stored size starts at zero, so the first update fits as well. With 1.65, a screen 1080
    // wide counts as a phone from a height of 1782.
    if (std::exchange(screen_, Screen::size()) != Screen::size()) fit(screen_.y >= leastHeight * screen_.x);
}

void ThumbSized::fit(bool isOnPhone) {
    WidgetRect& rect = *object().component<WidgetRect>();
    // Takes off what the last fit added, so growth does not pile up and changes by others are
    // kept: 80 grows by 26 to 106, and the next fit starts from 80 again.
    const Vector2 size = rect.extraSize - grown_;
    const auto missing = [&](float length, float lower, float upper) {
        // Only where both anchors meet is the extra size the whole length of the side.
        return isOnPhone && lower == upper ? std::max(0.0f, least - length) : 0.0f;
    };
    grown_ = {missing(size.x, rect.lowerAnchor.x, rect.upperAnchor.x),
              missing(size.y, rect.lowerAnchor.y, rect.upperAnchor.y)};
    rect.extraSize = size + grown_;
}

void PhoneSizedText::fit(bool isOnPhone) {
    Label& label = *object().component<Label>();
    float& size = label.bestFit ? label.greatestSize : label.fontSize;
    // Zero stands for not yet read; later fits must not take the enlarged size for the usual one.
    if (usual_ == 0) usual_ = size;
    size = isOnPhone ? std::max(usual_, least) : usual_;
}

void PhoneRect::fit(bool isOnPhone) {
    WidgetRect& rect = *object().component<WidgetRect>();
    // At once: until the screen is turned, others may have moved it.
    const bool isFirst = !usual_;
    if (isFirst) usual_ = {rect.position, rect.extraSize};
    // Nothing has been replaced yet, so there is nothing to restore.
    if (isFirst && !isOnPhone) return;
    // A place that is the same everywhere is left to them.
    if (position != usual_->first) rect.position = isOnPhone ? position : usual_->first;
    if (extraSize != Vector2()) rect.extraSize = isOnPhone ? extraSize : usual_->second;
}

void PhoneBanner::fit(bool isOnPhone) {
    BannerSlot& row = *object().component<BannerSlot>();
    if (!usual_ && !isOnPhone) return;
    // Read on the first phone fit, just before the values are overwritten.
    if (!usual_) usual_ = {row.slotHeight, row.bannerHeight};
    row.slotHeight = isOnPhone ? slotHeight : usual_->first;
    row.bannerHeight = isOnPhone ? bannerHeight : usual_->second;
    // Sets the same slot again, after both heights are in.
    row.setBannerSlot(row.slot);
}

void PhoneRows::fit(bool isOnPhone) {
    SnappingList& list = *object().component<SnappingList>();
    if (!usual_ && !isOnPhone) return;
    // SnappingList::InitialiseSizes derives its ratio from these two heights, so it has to run
    // after they change.
    if (!usual_) usual_ = {list.bannerHeight, list.focusedHeight};
    list.bannerHeight = isOnPhone ? bannerHeight : usual_->first;
    list.focusedHeight = isOnPhone ? focusedHeight : usual_->second;
}

}  // namespace game
