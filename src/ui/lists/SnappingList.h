#pragma once
#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "ui/input/InputType.h"
#include "ui/lists/IScrollPanel.h"

namespace engine {
class LayoutElement;
class ScrollView;
}  // namespace engine

namespace game {

/// How a ScrollPanel moves, whatever its rows are: it follows the hand, and comes to rest on a whole entry. Places in
/// "banner space" count entries from the top; the scroll view's own run from 1 at the top to 0.
class SnappingList : public Component, public IScrollPanel {
public:
    Ref<ScrollView> scrollRect;
    float bannerHeight = 100, focusedHeight = 100;
    float bannerSpacing = 0;     // is taken off each row's height
    float snapAtVelocity = 200;  // units a second; slower than this it coasts to an entry
    float snapDuration = 0.25f;  // seconds
    float snapProjection = 1;    // how far ahead a coast looks
    float scrollbarWidth = 50;
    Color bannerGrey = Color::white, focusColor = Color::white;

    void ShowPreviousList() override {}
    void ShowNextList() override {}
    void GoToPreviousItem() override;
    void GoToNextItem() override;
    void Scroll(float velocity) override;
    void EndScroll() override;
    void Select() override {}
    void ShowInfo() override {}

    virtual float totalBannerSpaceHeight() const { return float(listingCount() - 1); }
    virtual int EntryForBannerSpacePos(float place) const;
    virtual float BannerSpacePosForEntry(int entry) const { return float(entry); }
    virtual float TargetScrollPosForEntry(int entry) const;
    /// `velocity` counts in scroll positions a second; without it the list goes on as fast as it moves.
    virtual void StartCoasting(std::optional<float> velocity = {});

    bool isManualScrolling() const;
    /// Called when the panel moves in.
    void InitialiseSizes();
    void UpdateScrollbarVisibility(InputType family);
    /// Jumps there, where `ScrollToEntry` glides.
    void SnapToEntry(int entry);
    void ScrollToEntry(int entry);
    /// The scroll view tells it of each move.
    void UpdateFocus();
    void CancelSnap();

    void update() override;
    void disabled() override { inSetup = suppressSnap = isSnapping_ = false; }

    int currentEntryIndex = 0;

protected:
    virtual int listingCount() const = 0;
    virtual void focusOnEntryAt(int entry) = 0;

    bool inSetup = false;               // a jump is settling
    bool suppressSnap = false;          // while it scrolls by itself
    bool suppressButtonClicks = false;  // likewise
    bool sizesInitialised = false;
    float paddingHeight = 0;  // above the first row
    float focusedSizeRatio = 1, focusedSizeDifference = 0;

private:
    /// A list of one entry has no way to go.
    float scrollPerEntry() const { return listingCount() > 1 ? 1 / float(listingCount() - 1) : 0; }
    float bannerSpacePos() const;

    float lastVertNormPos = 1;
    Ref<LayoutElement> scrollbarElement;
    RoutineHandle snapRoutine;
    bool isSnapping_ = false, wasManual_ = false;
    std::int64_t lastExternalScrollFrame = -2;
    std::vector<float> recentVelocities;
};

}  // namespace game
