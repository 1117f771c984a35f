/*
 * Fills a fixed set of rows with entries fetched in up to three chained requests: the player's own
 * rank, the top, and the neighbours around the player. Replies pass through whileWanted(), which
 * drops them once request_ has moved on, so choosing another board or leaving the panel ends the
 * chain. PopulateList() then writes the rows, and the position overrides at the end make room for
 * a gap between the two groups.
 */
#include "screens/records/LeaderboardPanel.h"

#include <algorithm>

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(LeaderboardPanel) {
    BASE(SnappingList);
    FIELD(descriptionText);
    FIELD(boardHeader);
    FIELD(listParent);
    FIELD(waitOverlay);
    FIELD(headerText);
    FIELD(sectionSpacer);
    FIELD(numTopEntries);
    FIELD(numEntriesNearPlayer);
    FIELD(globalButton);
    FIELD(friendsButton);
    FIELD(normalModeButton);
    FIELD(ballModeButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(SetGlobal);
    MESSAGE(SetFriends);
    MESSAGE(SetHighScoreBoard);
    MESSAGE(SetBallModeBoard);
    MESSAGE(hideInfo);
}

// --- Coming and going

void LeaderboardPanel::panelWillMoveIn() {
    // While inSetup is true, choose() stores its flags but neither asks for entries nor redraws
    // the buttons.
    inSetup = *isShowing = true;
    waitOverlay->setActive(true);
    // The rows are collected under the same guard as the sizes, since a second pass would append
    // each of them to listEntries again.
    if (!sizesInitialised) {
        InitialiseSizes();
        for (LeaderboardListing* row : listParent->componentsBelow<LeaderboardListing>(true))
            listEntries.emplace_back(row);
    }
    UpdateButtonStates();
    AnimationHelper::playOnNextFrame(this, [this] {
        // Set before the request, so that the padding is in place whenever the reply fills the
        // list.
        paddingHeight = scrollRect->viewport()->height() / 2;
        RequestEntries();
    });
    AnimationHelper::playAfterFrames(this, 4, [this] { inSetup = false; });
    EconomyController::setPlayerStringForKey("hasViewedLeaderboard", "true");
    ControllerSupportManager& hands = *ControllerSupportManager::instance();
    hands.observeInputType(*this, [this](InputType family) { UpdateScrollbarVisibility(family); });
    UpdateScrollbarVisibility(hands.LastInputType);
}

void LeaderboardPanel::panelWillMoveOut() {
    isShowing = false;
    // Replies still under way now carry an old number, so neither a list nor an error panel turns
    // up after the panel has left.
    ++request_;
    ControllerSupportManager::instance()->forgetInputType(*this);
    GameController::instance()->interfacePanels->withdrawPanelWithName("LeaderboardErrorPanel");
}

void LeaderboardPanel::ShowInfo() {
    GameController& game = *GameController::instance();
    const bool afterAFlight = game.interfacePanels->panelIsShowing("LeaderboardFromGameOverBackButton");
    // Remembered so that hideInfo() brings back the same button that was hidden here.
    backButton_ = afterAFlight ? "LeaderboardFromGameOverBackButton" : "LeaderboardBackButton";
    game.showPanelWithName("LeaderboardInfoPanel", 0.1f);
    game.hidePanelWithName(backButton_);
    headerText->setActive(false);
}

void LeaderboardPanel::hideInfo() {
    GameController::instance()->showPanelWithName(backButton_, 0.1f);
    GameController::instance()->hidePanelWithName("LeaderboardInfoPanel");
    headerText->setActive(true);
}

// --- The four boards

void LeaderboardPanel::choose(bool global, bool ball) {
    showingGlobalScores = global;
    showingBallScores = ball;
    if (inSetup) return;
    RequestEntries();
    UpdateButtonStates();
}

void LeaderboardPanel::UpdateButtonStates() {
    const auto mark = [](Button& button, bool isChosen) {
        // The chosen button cannot be pressed again, which also spares a second request for the
        // same board.
        button.interactable = !isChosen;
        for (Graphic* graphic : button.object().componentsBelow<Graphic>(true))
            if (&graphic->object() != &button.object()) graphic->color = isChosen ? Color::white : Color::black;
    };
    mark(*globalButton, showingGlobalScores);
    mark(*friendsButton, !showingGlobalScores);
    mark(*normalModeButton, !showingBallScores);
    mark(*ballModeButton, showingBallScores);
    // Indexed by the two flags, scope first: [1][0] is global and normal mode, [0][1] is friends
    // and ball mode.
    static constexpr const char* kHeaders[2][2] = {{"FRIENDS_HIGH_SCORES_HEADER", "FRIENDS_BALL_MODE_SCORES_HEADER"},
                                                   {"GLOBAL_HIGH_SCORES_HEADER", "GLOBAL_BALL_MODE_SCORES_HEADER"}};
    boardHeader->text = LocalizationController::stringForKey(kHeaders[showingGlobalScores][showingBallScores]);
}

// --- Asking: for the player's own rank, for the top, and for his neighbours if they are not among it

std::string LeaderboardPanel::boardID() const {
    return showingBallScores ? SteamController::ballScoresBoardID() : SteamController::highScoresBoardID();
}

// The number is captured when the callback is wrapped, so RequestEntries() has to raise request_
// before it wraps one. If request 4 is under way and another board is chosen, request_ becomes 5
// and the reply to 4 is dropped.
SteamController::EntriesCallback LeaderboardPanel::whileWanted(SteamController::EntriesCallback callback) {
    return [self = Ref(*this), request = request_, callback = std::move(callback)](const Entries& rows, bool success) {
        if (self && self->request_ == request) callback(rows, success);
    };
}

void LeaderboardPanel::RequestEntries() {
    ++request_;
    waitOverlay->setActive(true);
    const auto next = [this](const Entries& own, bool success) {
        // A player without an entry has no rank; the chain then goes on with the top alone.
        if (!HandleRequestFailure(success)) requestTop(own.empty() ? std::nullopt : std::optional(own[0].rank));
    };
    SteamController::GetCurrentPlayerLeaderboardEntry(boardID(), whileWanted(next));
}

void LeaderboardPanel::requestTop(std::optional<int> ownRank) {
    // With 10 top entries and 3 neighbours, rank 14 still joins: its neighbours begin at 11, right
    // behind the top, so ranks 1 to 17 are fetched in one go. Rank 15 does not, as its neighbours
    // begin at 12 and leave out 11.
    const bool joinsTheTop = ownRank && *ownRank <= numTopEntries + numEntriesNearPlayer + 1;
    const int end = joinsTheTop ? std::max(numTopEntries, *ownRank + numEntriesNearPlayer) : numTopEntries;
    const auto next = [this, ownRank](const Entries& top, bool success) {
        if (!HandleRequestFailure(success)) requestNeighbours(top, ownRank);
    };
    SteamController::GetLeaderboardEntries(boardID(), whileWanted(next), showingGlobalScores, 1, end);
}

void LeaderboardPanel::requestNeighbours(const Entries& top, std::optional<int> ownRank) {
    // Measured against the rows that really came, not those asked for. Rank 15 behind 10 rows
    // exceeds 14 and leads to a request for 12 to 18. Friends never get a second group.
    if (!showingGlobalScores || !ownRank || *ownRank <= int(top.size()) + numEntriesNearPlayer + 1)
        return PopulateList(top, {});
    // A failure here raises no error panel: the top is shown with whatever neighbours arrived.
    const auto next = [this, top](const Entries& near, bool) { PopulateList(top, near); };
    SteamController::GetLeaderboardEntries(boardID(), whileWanted(next), true, *ownRank - numEntriesNearPlayer,
                                           saturatedSum(*ownRank, numEntriesNearPlayer));
}

// Returns true when the chain must stop, after taking the overlay away and showing the error
// panel.
bool LeaderboardPanel::HandleRequestFailure(bool success) {
    if (success) return false;
    waitOverlay->setActive(false);
    GameController::instance()->showPanelWithName("LeaderboardErrorPanel", 0.05f);
    return true;
}

// --- The list

void LeaderboardPanel::PopulateList(const Entries& top, const Entries& near) {
    Entries entries = top;
    entries.insert(entries.end(), near.begin(), near.end());
    waitOverlay->setActive(false);
    spacerIndex = int(top.size());
    // The gap shows only if there are neighbours and at least one row is left for them. It must be
    // settled before the content height below, which counts it.
    sectionSpacer->object().setActive(!near.empty() && top.size() < listEntries.size());
    CancelSnap();
    FocusOnEntry(nullptr);
    descriptionText->text.clear();
    activeListings.clear();
    currentEntryIndex = 0;
    for (std::size_t i = 0; i < listEntries.size(); ++i) {
        LeaderboardListing& row = *listEntries[i];
        // Rows are filled from the first without holes, so an index means the same in entries and
        // activeListings. Entries beyond the last row are dropped.
        row.object().setActive(i < entries.size());
        if (i >= entries.size()) continue;
        row.setup(entries[i]);
        row.setBannerColours(bannerGrey);
        activeListings.emplace_back(row);
        if (entries[i].isCurrentPlayer) currentEntryIndex = int(i);
    }
    // The extra viewport makes the scrollable distance equal to the span from first to last row:
    // 17 rows and a gap of half a row give 16.5 banner heights.
    scrollRect->content->setHeight(totalBannerSpaceHeight() * bannerHeight + scrollRect->viewport()->height());
    if (activeListings.empty()) {
        descriptionText->text = LocalizationController::stringForKey("LEADERBOARD_IS_EMPTY");
        return;
    }
    scrollRect->setVerticalPosition(1);
    FocusOnEntry(activeListings.front());
    // Index 0 needs no scrolling: it is the first row, focused above, or the player is not in the
    // list.
    if (currentEntryIndex > 0)
        AnimationHelper::playOnNextFrame(this, [this, own = currentEntryIndex] { ScrollToEntry(own); });
}

void LeaderboardPanel::UpdateInfo() {
    if (focusedEntry && focusedEntry->object().isActive())
        descriptionText->text = LocalizationController::stringForKey(focusedEntry->leaderboardEntry.pilotKey);
}

float LeaderboardPanel::spacerHeight() const {
    return sectionSpacer->object().isActive() ? sectionSpacer->height() / bannerHeight : 0;
}

float LeaderboardPanel::totalBannerSpaceHeight() const {
    // Counts the steps between rows, hence one less than their number. The empty case is caught
    // first because size() - 1 would wrap around.
    return activeListings.empty() ? 0 : float(activeListings.size() - 1) + spacerHeight();
}

// With the gap before row 10 and half a row high, row 9 stays at 9 and row 10 lies at 10.5.
float LeaderboardPanel::BannerSpacePosForEntry(int entry) const {
    return float(entry) + (entry >= spacerIndex ? spacerHeight() : 0);
}

float LeaderboardPanel::TargetScrollPosForEntry(int entry) const {
    const float total = totalBannerSpaceHeight();
    // Position 1 is the top and 0 the bottom: in a span of 16.5, the row at 16.5 gives 0. A single
    // row has no span, so it gets 1 instead of a division by zero.
    return total > 0 ? 1 - BannerSpacePosForEntry(entry) / total : 1;
}

int LeaderboardPanel::EntryForBannerSpacePos(float place) const {
    const float gap = spacerHeight();
    // Undoes BannerSpacePosForEntry(), splitting the gap at its middle. With the gap from 10 to
    // 10.5, a place of 10.3 becomes 9.8, while 10.2 is passed on unchanged.
    return ScrollPanel::EntryForBannerSpacePos(place >= float(spacerIndex) + gap / 2 ? place - gap : place);
}

void LeaderboardPanel::SetBannerPositions() {
    // The base lays the rows out first; the shift below is relative to the positions found
    // afterwards.
    ScrollPanel::SetBannerPositions();
    const float gap = spacerHeight() * bannerHeight;
    if (gap == 0) return;
    for (std::size_t i = std::size_t(spacerIndex); i < activeListings.size(); ++i) {
        WidgetRect& row = activeListings[i]->rectTransform();
        const float y = row.anchoredPosition().y,
                    height = activeListings[i] == focusedEntry ? focusedHeight : bannerHeight;
        // Uses the row's place before its own shift, so the spacer takes the room that the row
        // gives up. With y -1000, height 100 and gap 50, the spacer goes to -975 and the row to
        // -1050. The height matters because the focused row has a different one.
        if (int(i) == spacerIndex) sectionSpacer->setAnchoredPosition({0, y + (height - gap) / 2});
        row.setAnchoredPosition({0, y - gap});
    }
}

}  // namespace game
