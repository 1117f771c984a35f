#pragma once
#include <vector>

#include "engine/interface/WidgetRect.h"
#include "foundation/SingletonNode.h"
#include "ui/lists/SnappingList.h"

namespace game {

/// Base of a screen with a list of equally tall rows, of which the one in focus is taller. `Listing` is a component and
/// an IScrollListing. The screen's table says `BASE(SnappingList)`.
template <class Panel, class Listing>
class ScrollPanel : public SnappingList {
public:
    static Ref<Panel> instance() { return SingletonNode<Panel>::instance(); }

    /// Gives the row the look of the one in focus.
    virtual void SetEntryFocus(Listing& listing) = 0;
    /// Called after the focus has moved.
    virtual void UpdateInfo() {}

    virtual void FocusOnEntry(Listing* listing) {
        if (listing == focusedEntry && !inSetup) return;
        if (focusedEntry) {
            focusedEntry->revertFocus();
            focusedEntry->rectTransform().setHeight(bannerHeight - bannerSpacing);
        }
        focusedEntry = listing;
        if (!listing) return;
        SetEntryFocus(*listing);
        listing->rectTransform().setHeight(focusedHeight - bannerSpacing);
        UpdateInfo();
        SetBannerPositions();
    }

    virtual void SetBannerPositions() {
        const float halfExtra = 0.5f * bannerHeight * focusedSizeDifference;
        float y = halfExtra - paddingHeight;
        for (const Ref<Listing>& listing : activeListings) {
            const float margin = listing == focusedEntry ? halfExtra : 0;
            listing->rectTransform().setAnchoredPosition({0, y - margin});
            y -= bannerHeight + 2 * margin;
        }
    }

    void PickerSelectItem(SceneObject& item) { FocusOnEntry(item.component<Listing>()); }

    std::vector<Ref<Listing>> listEntries;     // all that were made
    std::vector<Ref<Listing>> activeListings;  // those that show, from the top
    Ref<Listing> focusedEntry;

private:
    int listingCount() const final { return int(activeListings.size()); }
    void focusOnEntryAt(int entry) final { FocusOnEntry(activeListings[std::size_t(entry)]); }
};

}  // namespace game
