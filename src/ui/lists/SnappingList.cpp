/*
 * Keeps one entry of a scrolling list in focus and brings the list to rest on an entry. Each
 * change of the scroll view leads to UpdateFocus, which focuses the nearest entry and, once the
 * hand is off and the list is slow, starts a coast. Jumps and moves to a given entry hold that
 * back with inSetup or suppressSnap. Scroll positions run from 1 at the top downwards, while
 * banner space counts entries from 0 at the top. InitialiseSizes has to come first, as it connects
 * the scroll view.
 */
#include "ui/lists/SnappingList.h"

#include <algorithm>
#include <cmath>

#include "engine/data/PlatformFacts.h"
#include "engine/input/Input.h"
#include "engine/interface/LayoutElement.h"
#include "engine/interface/ScrollBar.h"
#include "engine/interface/ScrollView.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(SnappingList) {
    FIELD(scrollRect);
    FIELD(bannerHeight);
    FIELD(focusedHeight);
    FIELD(bannerSpacing);
    FIELD(snapAtVelocity);
    FIELD(snapDuration);
    FIELD(snapProjection);
    FIELD(scrollbarWidth);
    FIELD(bannerGrey);
    FIELD(focusColor);
    MESSAGE(UpdateFocus);
    MESSAGE(GoToPreviousItem);
    MESSAGE(GoToNextItem);
    MESSAGE(ShowPreviousList);
    MESSAGE(ShowNextList);
    MESSAGE(Select);
    MESSAGE(ShowInfo);
}

void SnappingList::InitialiseSizes() {
    // Heights of 112 and 128 give a difference of about 0.143, which times 112 is the 16 that the
    // row in focus is taller.
    focusedSizeRatio = bannerHeight > 0 ? focusedHeight / bannerHeight : 1;
    focusedSizeDifference = focusedSizeRatio - 1;
    // The ratios may be worked out again, but a second connection would call UpdateFocus twice for
    // each change.
    if (std::exchange(sizesInitialised, true)) return;
    scrollRect->changes.calls.push_back({object(), "UpdateFocus", {}});
    if (scrollRect->bar) scrollbarElement = scrollRect->bar->object().component<LayoutElement>();
}

void SnappingList::UpdateScrollbarVisibility(InputType family) {
    if (!scrollbarElement) return;
    ZDebug::Log("[AchievementsPanel] Updating scrollbar visibility for input type: ", nameOf(family));
    // On mobile platforms the same input type means a finger, which gets no width for the bar.
    const bool hasMouse = family == InputType::MouseOrTouch && !platformFacts().isMobile();
    scrollbarElement->minWidth = hasMouse ? scrollbarWidth : 0;
}

// --- Where entries are

int SnappingList::EntryForBannerSpacePos(float place) const {
    // Rounds to the nearest entry and keeps within the list: 2.6 in a list of three gives 2. An
    // empty list gives 0, which is no entry, so callers check the count first.
    return int(std::max(0.0f, std::min(std::nearbyint(place), float(listingCount() - 1))));
}

float SnappingList::TargetScrollPosForEntry(int entry) const {
    const float total = totalBannerSpaceHeight();
    // With a total of 4, entry 1 is at 0.75; bannerSpacePos() turns that back into 1.
    return total > 0 ? 1 - float(entry) / total : 1;
}

float SnappingList::bannerSpacePos() const { return (1 - scrollRect->verticalPosition()) * totalBannerSpaceHeight(); }

// --- Following the hand

bool SnappingList::isManualScrolling() const {
    // Relies on the order of the phases: those before ended still touch.
    const bool isTouched =
        std::ranges::any_of(Input::touches(), [](const Touch& each) { return each.phase < TouchPhase::ended; });
    // Scroll() may have run this frame or the one before, depending on which component is updated
    // first.
    return isTouched || Time::frame - lastExternalScrollFrame <= 1 ||
           ControllerSupportManager::instance()->usingScrollWheel();
}

void SnappingList::UpdateFocus() {
    // With no entries, focusOnEntryAt would reach past the end of the list.
    if (inSetup || listingCount() == 0) return;
    currentEntryIndex = EntryForBannerSpacePos(bannerSpacePos());
    focusOnEntryAt(currentEntryIndex);
    if (!suppressSnap) {
        if (isManualScrolling())
            CancelSnap();
        else if (!isSnapping_ && std::fabs(scrollRect->velocity) < snapAtVelocity)
            StartCoasting();
    }
    // Comes last, because StartCoasting takes its speed from the difference to the former value.
    lastVertNormPos = scrollRect->verticalPosition();
}

/// A list that was let go at rest, or moved by the wheel, tells of no further move.
void SnappingList::update() {
    // Until InitialiseSizes has run, nothing counts as manual.
    const bool isManual = sizesInitialised && isManualScrolling();
    if (std::exchange(wasManual_, isManual) && !isManual) UpdateFocus();
}

void SnappingList::Scroll(float velocity) {
    if (recentVelocities.size() == 2) recentVelocities.erase(recentVelocities.begin());
    recentVelocities.push_back(velocity);
    // The mean with the former value softens a sudden drop: 2 after 6 still moves at 4.
    const float step = std::max(velocity, (recentVelocities.front() + velocity) / 2);
    // Entries a second become a share of the scroll range here.
    scrollRect->setVerticalPosition(scrollRect->verticalPosition() + step * Time::delta * scrollPerEntry());
    lastExternalScrollFrame = Time::frame;
}

void SnappingList::EndScroll() {
    // Far enough back that isManualScrolling() no longer counts this scroll, even in the earliest
    // frames.
    lastExternalScrollFrame = -2;
    StartCoasting((recentVelocities.empty() ? 0 : std::ranges::max(recentVelocities)) * scrollPerEntry());
    recentVelocities.clear();
}

// --- Moving by itself

void SnappingList::StartCoasting(std::optional<float> velocity) {
    if (listingCount() < 2) return;
    const float from = scrollRect->verticalPosition(), place = bannerSpacePos();
    // Without a given speed it is that of the last change; a frame without duration counts as
    // rest.
    const float speed = velocity.value_or(Time::delta > 0 ? (from - lastVertNormPos) / Time::delta : 0);
    // Positive speed goes up while places count downwards, hence the minus: from place 5, a
    // projected way of 1.7 entries leads to 3.3 and so to entry 3.
    const int entry = EntryForBannerSpacePos(place - speed * snapDuration * snapProjection / scrollPerEntry());
    const float gap = place - BannerSpacePosForEntry(entry);
    // Already on the entry. Starting anyway would never let the list come to rest.
    if (std::fabs(gap) <= 0.001f) return;

    CancelSnap();
    isSnapping_ = true;
    // Otherwise the scroll view's own momentum would work against the routine.
    scrollRect->velocity = 0;
    snapRoutine = AnimationHelper::lerpMe(
        this, snapDuration, AnimationHelper::curveWithType(AnimationCurveType::linear),
        [this, from, speed, to = from + gap * scrollPerEntry()](float part) {
            // It keeps most of its speed while it bends onto the entry.
            const float rolling = from + snapDuration * 0.75f * speed * part;
            // The weight of the target grows with the square of the part: none at the start, a
            // quarter at half time, all at the end, so it lands exactly on the entry.
            scrollRect->setVerticalPosition(rolling + std::min(part * part, 1.0f) * (to - rolling));
        },
        [this] {
            isSnapping_ = false;
            lastVertNormPos = scrollRect->verticalPosition();  // or its last step would start another coast
        });
}

void SnappingList::SnapToEntry(int entry) {
    if (entry < 0 || entry >= listingCount()) return;
    // Set before anything moves: UpdateFocus then ignores the jump, and ScrollPanel::FocusOnEntry
    // does its work even for the row already in focus.
    inSetup = true;
    currentEntryIndex = entry;
    CancelSnap();
    scrollRect->setVerticalPosition(TargetScrollPosForEntry(entry));
    // The jump must not look like speed to the next coast.
    lastVertNormPos = scrollRect->verticalPosition();
    focusOnEntryAt(entry);
    AnimationHelper::playAfterFrames(this, 2, [this] { inSetup = false; });
}

void SnappingList::ScrollToEntry(int entry) {
    CancelSnap();
    // After CancelSnap, which clears it. While it is set, UpdateFocus moves the focus along but
    // neither cancels nor starts a coast.
    suppressSnap = true;
    currentEntryIndex = entry;
    if (listingCount() == 0) return;
    isSnapping_ = true;
    snapRoutine = AnimationHelper::lerpMe(
        this, snapDuration, AnimationHelper::curveWithType(AnimationCurveType::easeOut),
        [this, from = scrollRect->verticalPosition(), to = TargetScrollPosForEntry(entry)](float part) {
            scrollRect->setVerticalPosition(lerp(from, to, clamp01(part)));
        },
        [this] {
            // Kept in snapRoutine as well, so CancelSnap can also stop this wait.
            snapRoutine = AnimationHelper::playOnNextFrame(this, [this] {
                // Clears suppressSnap first, so that the UpdateFocus below may coast again.
                CancelSnap();
                suppressButtonClicks = false;
                UpdateFocus();
            });
        });
}

void SnappingList::CancelSnap() {
    suppressSnap = isSnapping_ = false;
    // The handle is emptied as it is handed over, so no later call stops the same routine again.
    stop(std::exchange(snapRoutine, {}));
}

void SnappingList::GoToPreviousItem() {
    // The index is read when the next frame comes, not now, so a change of focus until then
    // counts.
    AnimationHelper::playOnNextFrame(this, [this] { ScrollToEntry(currentEntryIndex - 1); });
}

void SnappingList::GoToNextItem() {
    AnimationHelper::playOnNextFrame(this, [this] { ScrollToEntry(currentEntryIndex + 1); });
}

}  // namespace game
