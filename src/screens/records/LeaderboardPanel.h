#pragma once
#include <optional>
#include <string>
#include <vector>

#include "screens/records/LeaderboardListing.h"
#include "services/leaderboards/SteamController.h"
#include "ui/lists/ScrollPanel.h"

namespace engine {
class Button;
}

namespace game {

/// The best scores of all players or of friends, in flight or in the ball game. A player who ranks far below the top
/// finds his own neighbours behind a gap.
class LeaderboardPanel : public ScrollPanel<LeaderboardPanel, LeaderboardListing> {
public:
    Ref<Label> descriptionText, boardHeader;
    Ref<SceneObject> listParent, waitOverlay, headerText;
    Ref<WidgetRect> sectionSpacer;
    int numTopEntries = 10;
    int numEntriesNearPlayer = 3;  // above the player, and as many below
    Ref<Button> globalButton, friendsButton, normalModeButton, ballModeButton;

    static inline PerRun<bool> isShowing;

    void panelWillMoveIn();
    void panelWillMoveOut();

    void SetGlobal() { choose(true, showingBallScores); }
    void SetFriends() { choose(false, showingBallScores); }
    void SetHighScoreBoard() { choose(showingGlobalScores, false); }
    void SetBallModeBoard() { choose(showingGlobalScores, true); }
    void ShowInfo() override;
    void hideInfo();

    float totalBannerSpaceHeight() const override;
    int EntryForBannerSpacePos(float place) const override;
    float BannerSpacePosForEntry(int entry) const override;
    float TargetScrollPosForEntry(int entry) const override;
    void SetEntryFocus(LeaderboardListing& listing) override { listing.setFocusColours(focusColor); }
    void UpdateInfo() override;
    void SetBannerPositions() override;

private:
    using Entries = std::vector<LeaderboardEntry>;

    void choose(bool global, bool ball);
    void UpdateButtonStates();

    void RequestEntries();
    void requestTop(std::optional<int> ownRank);
    void requestNeighbours(const Entries& top, std::optional<int> ownRank);
    /// Is not called once another board was chosen, or the panel left.
    SteamController::EntriesCallback whileWanted(SteamController::EntriesCallback callback);
    std::string boardID() const;
    bool HandleRequestFailure(bool success);
    void PopulateList(const Entries& top, const Entries& near);
    /// In rows; 0 while it is hidden.
    float spacerHeight() const;

    bool showingGlobalScores = true, showingBallScores = false;
    int spacerIndex = 0;  // of the first row behind the gap
    int request_ = 0;
    std::string backButton_;  // the panel with the way back, while the info has its place
};

}  // namespace game
