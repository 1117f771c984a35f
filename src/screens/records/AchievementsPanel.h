#pragma once
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/interface/Button.h"
#include "screens/records/AchievementListing.h"
#include "ui/input/IVariableDefaultSelectable.h"
#include "ui/lists/ScrollPanel.h"

namespace game {

class AchievementLevelListing;

/// The list of all achievements, with the levels of the one in focus. Whatever was reached is paid when it opens.
class AchievementsPanel : public ScrollPanel<AchievementsPanel, AchievementListing>, public IVariableDefaultSelectable {
public:
    Color bannerCompletedTint = Color::white;
    Color filledDotColor = Color::white, emptyDotColor = Color::black;
    Ref<Label> descriptionText, currProgressText, streakProgressText;
    std::vector<Ref<AchievementLevelListing>> levelListings;
    Ref<Button> backButton;
    Ref<SceneObject> listParent;  // its first row is copied until there is one for each achievement
    Ref<SceneObject> dotsParent, streakDotsParent;
    Ref<SceneObject> headerText, streakInfo;

    static inline PerRun<bool> isShowing;
    static inline PerRun<bool> showingRewards;  // nothing else can be done meanwhile

    void panelWillMoveIn();
    void panelDidMoveIn();
    void panelWillMoveOut();
    void update() override;

    void PopulateList();
    void SetEntryFocus(AchievementListing& listing) override { listing.setFocusColours(focusColor); }
    void UpdateInfo() override;
    Ref<Selectable> defaultSelectable() override;
    /// For a click on a row.
    void rowWasPressed(int index);

    void ShowInfo() override;
    void hideInfo();
    void DismissInfoPanel();
    void DismissReward();

    /// How many of so many dots stand for a count on its way to the goal.
    static int filledDots(int count, int goal, int dots);

private:
    void makeRows();
    Routine settle();
    Routine welcome();
    void showLevels(const AchievementGroup& group);
    void paintDots(const SceneObject& parent, int shown, int filled) const;

    void checkSoon();
    Routine CheckForUnclaimedReward(float delay);
    Routine waitUnlessSkipped(float time);
    void holdPlayer(bool held);

    RoutineHandle rewards_;
    float listedHeight_ = 0;  // of the view that the rows were laid out for
    bool infoIsOpen_ = false;
    bool skipsShow_ = false;  // the player does not wait for the tickets of this medal
    int chosenRow_ = -1;      // pressed during the show: it comes to the middle afterwards
    Ref<SceneObject> lastSelected_;
};

}  // namespace game
