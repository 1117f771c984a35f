/*
 * Runs the screen of achievements: a snapping list of rows, the details of the row in focus, and
 * the payment of tickets for reached levels. Opening makes the rows once, then settle fills and
 * snaps the list over a few frames while inSetup keeps update from touching it. Payment and the
 * first visit's welcome share the handle rewards_, and showingRewards bars a second payment run
 * and the info panel meanwhile. UpdateInfo draws the levels and dots of focusedEntry.
 */
#include "screens/records/AchievementsPanel.h"

#include <algorithm>
#include <memory>
#include <string>

#include "engine/interface/ScrollView.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "screens/records/AchievementLevelListing.h"
#include "services/analytics/SegmentController.h"
#include "store/EconomyController.h"
#include "ui/input/AnyPress.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(AchievementsPanel) {
    BASE(SnappingList);
    FIELD(bannerCompletedTint);
    FIELD(filledDotColor);
    FIELD(emptyDotColor);
    FIELD(descriptionText);
    FIELD(currProgressText);
    FIELD(streakProgressText);
    FIELD(levelListings);
    FIELD(backButton);
    FIELD(listParent);
    FIELD(dotsParent);
    FIELD(streakDotsParent);
    FIELD(headerText);
    FIELD(streakInfo);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(rowWasPressed);
    MESSAGE(hideInfo);
    MESSAGE(DismissInfoPanel);
    MESSAGE(DismissReward);
}

namespace {

std::deque<AchievementGroup>& listedGroups() { return AchievementController::instance()->achievementGroups; }

/// Gives the tickets that it has paid.
int payReachedLevels(AchievementGroup& group) {
    int tickets = 0;
    // Each unclaimed level is granted on the spot and its tickets are added up, so one burst can
    // stand for several levels. A sum of zero tells the caller that this group needs no show.
    for (int level = 1; level <= group.levelCount(); ++level) {
        if (!group.isUnclaimed(level)) continue;
        tickets += AchievementController::ticketsForALevel();
        group.GrantTicketForLevel(level);
        SegmentController::achievementWasClaimed();
    }
    return tickets;
}

}  // namespace

// --- Coming and going

void AchievementsPanel::panelWillMoveIn() {
    isShowing = inSetup = true;
    infoIsOpen_ = false;
    headerText->setActive(true);
    // makeRows appends to listEntries and to the calls of each button, so a second run would
    // double both.
    if (!sizesInitialised) {
        InitialiseSizes();
        makeRows();
    }
    run(settle());
    // On the first visit the explanation comes before the tickets: welcome opens the info panel,
    // and closing that calls checkSoon.
    if (EconomyController::playerFlagForKey("hasViewedAchievements"))
        checkSoon();
    else
        rewards_ = run(welcome());
    NotificationServer::instance().addObserver(*this, "AchievementUnlockedNotification", &AchievementsPanel::checkSoon);
    SegmentController::openedAchievementScreen();
    ControllerSupportManager& hands = *ControllerSupportManager::instance();
    hands.observeInputType(*this, [this](InputType family) { UpdateScrollbarVisibility(family); });
    UpdateScrollbarVisibility(hands.LastInputType);
}

void AchievementsPanel::panelDidMoveIn() { AchievementController::instance()->SyncAchievements(); }

void AchievementsPanel::panelWillMoveOut() {
    // The exchange clears the flag and tells whether it was set, so a second call on the way out
    // does nothing.
    if (!std::exchange(*isShowing, false)) return;
    NotificationServer::instance().removeObserver(&object(), "AchievementUnlockedNotification");
    ControllerSupportManager::instance()->forgetInputType(*this);
    if (!*showingRewards) return;
    // A stopped routine never gets to its own holdPlayer(false). Without the call below,
    // showingRewards would stay set, and checkSoon would refuse to pay at the next opening.
    stop(rewards_);
    holdPlayer(false);
    post("PlayerGoldenTicketsDidChange");  // some are paid, and their burst will not come
}

// Used on opening and again when the height of the view changes; either way the focus starts at
// the first active row. Four frames pass before update may act on the list again.
Routine AchievementsPanel::settle() {
    co_await nextFrame();
    PopulateList();
    if (!activeListings.empty()) FocusOnEntry(activeListings.front());
    co_await nextFrame();
    SnapToEntry(currentEntryIndex);
    co_await nextFrame();
    co_await nextFrame();
    inSetup = false;
}

Routine AchievementsPanel::welcome() {
    holdPlayer(true);
    // Noted before the wait, so a visit that ends within the half second counts as well.
    EconomyController::setPlayerStringForKey("hasViewedAchievements", "true");
    co_await seconds(0.5);
    // ShowInfo gives up while showingRewards is set, so the hold must end first. It sets
    // infoIsOpen_ before any other wait, which keeps a payment from slipping in between.
    holdPlayer(false);
    ShowInfo();
}

// --- The list

void AchievementsPanel::makeRows() {
    // The first child is the template, so the parent needs at least one if there are achievements.
    // Surplus rows are not removed here; PopulateList hides them.
    while (listParent->children().size() < listedGroups().size())
        instantiate(*listParent->children().front(), listParent);
    std::vector<Ref<Selectable>> buttons;
    for (SceneObject* row : listParent->children()) {
        const Ref<Button> button = row->component<Button>();
        // The size before the push is the index of this row: the first button sends 0, while the
        // name, taken after the push, is "1".
        button->clicks.calls.push_back({object(), "rowWasPressed", int(listEntries.size())});
        buttons.emplace_back(button);
        listEntries.push_back(row->component<AchievementListing>());
        row->name = std::to_string(listEntries.size());
    }
    GoldenTicketShop::SetNavigationSequence(buttons, false, true);
}

void AchievementsPanel::PopulateList() {
    activeListings.clear();
    for (std::size_t i = 0; i < listEntries.size(); ++i) {
        AchievementListing& row = *listEntries[i];
        row.object().setActive(i < listedGroups().size());
        if (i >= listedGroups().size()) continue;
        // The row keeps a pointer into the controller's deque. Adding at either end of a deque
        // leaves such pointers valid; erasing or inserting in the middle does not.
        row.achievementGroup = &listedGroups()[i];
        row.setup(int(i));
        row.setBannerColours(row.achievementGroup->allLevelsComplete() ? bannerCompletedTint : bannerGrey);
        row.rectTransform().setHeight(bannerHeight - bannerSpacing);
        activeListings.emplace_back(row);
    }
    // Without a focus, the UpdateInfo at the end only hides the level rows; the details come when
    // settle has focused a row.
    focusedEntry = nullptr;
    // The one in focus goes down the view as the list goes up, so that both ends of the list are full.
    listedHeight_ = scrollRect->viewport()->height();
    paddingHeight = focusedHeight / 2;
    // All rows but one have the plain height: ten rows of 100 with a focused height of 160 give 9
    // * 100 + 160 = 1060. The size becomes a float before 1 is taken off, so an empty list gives
    // -1 and not a huge unsigned number.
    scrollRect->content->setHeight(bannerHeight * (float(activeListings.size()) - 1) + focusedHeight);
    UpdateInfo();
}

Ref<Selectable> AchievementsPanel::defaultSelectable() {
    if (listEntries.empty()) return nullptr;
    // std::clamp needs an upper bound no lower than the lower one, so an empty list has to be
    // turned away first.
    const int entry = std::clamp(currentEntryIndex, 0, int(listEntries.size()) - 1);
    return listEntries[std::size_t(entry)]->object().component<Button>();
}

void AchievementsPanel::rowWasPressed(int index) {
    // Scrolling now would pull the list away from the row being paid. The last press is
    // remembered, and CheckForUnclaimedReward scrolls there at its end.
    if (*showingRewards)
        chosenRow_ = index;
    else
        ScrollToEntry(index);
}

/// Keys step from row to row, and the list follows. When it is moved in another way, their place goes along.
void AchievementsPanel::update() {
    SnappingList::update();
    // The press is kept until the show of the next group clears it, so the routine can see it in a
    // later frame. This stands before the early return so that presses during setup count too.
    skipsShow_ = skipsShow_ || anythingWasPressed();
    if (inSetup || activeListings.empty()) return;
    if (scrollRect->viewport()->height() != listedHeight_) {  // the window has changed
        // Set here and not left to settle, or the next frame could start a second one.
        inSetup = true;
        run(settle());
        return;
    }
    const Ref<SceneObject> selected = WidgetEvents::selected(), before = std::exchange(lastSelected_, selected);
    if (!selected || selected->parent() != listParent || !ControllerSupportManager::instance()->movesFocus()) return;
    // A step from one row to another counts as a click on the new one. The child index serves as
    // the row index because makeRows went through the children in order.
    if (selected != before && before && before->parent() == listParent) {
        rowWasPressed(selected->childIndex());
    } else if (!suppressSnap) {
        defaultSelectable()->select();
        // Remembers the selection just made, or the next frame would take it for a step by the
        // player and scroll to it.
        lastSelected_ = WidgetEvents::selected();
    }
}

// --- The one in focus

void AchievementsPanel::UpdateInfo() {
    for (const Ref<AchievementLevelListing>& row : levelListings) row->object().setActive(false);
    if (!focusedEntry || !focusedEntry->achievementGroup) return;
    const AchievementGroup& group = *focusedEntry->achievementGroup;
    const int level = group.currentLevel(), goal = group.requiredScore(level);
    descriptionText->text = group.LocalizedDescription(level);
    showLevels(group);

    // A goal of 5 shows five of ten dots; a goal of 50 shows all ten, and filledDots scales the
    // count to them.
    const int dots = std::min(goal, int(dotsParent->children().size()));
    paintDots(*dotsParent, dots,
              group.allLevelsComplete() ? dots : filledDots(group.ProgressForLevel(level), goal, dots));
    streakInfo->setActive(group.showCurrentStreak && !group.allLevelsComplete());
    paintDots(*streakDotsParent, goal, filledDots(group.currentStreak(), goal, dots));
    streakProgressText->text = std::to_string(group.currentStreak());
}

void AchievementsPanel::showLevels(const AchievementGroup& group) {
    const int rows = std::min(group.levelCount(), int(levelListings.size()));
    for (int level = 1; level <= rows; ++level) {
        AchievementLevelListing& row = *levelListings[std::size_t(level - 1)];
        const int goal = group.requiredScore(level);
        // A finished group shows its goal as its count in each level, such as "50 / 50", whatever
        // ProgressForLevel would say.
        const int count = group.allLevelsComplete() ? goal : group.ProgressForLevel(level);
        row.object().setActive(true);
        row.countText->text =
            std::to_string(group.shownAmount(count)) + " / " + std::to_string(group.shownAmount(goal));
        row.rankText->object().setActive(rows > 1);
        if (level == group.currentLevel() && currProgressText) currProgressText->text = row.countText->text;
        if (group.LevelUnlocked(level))
            row.SetUnlocked();
        else if (level == group.currentLevel())
            row.SetInProgress();
        else
            row.SetLocked();
    }
}

/// The first step fills the first dot, and the last one the last.
int AchievementsPanel::filledDots(int count, int goal, int dots) {
    // These two exits also keep the division below from meeting zero: with a goal of 1, every
    // count leaves here.
    if (count < 1) return 0;
    if (count >= goal) return dots;
    // With a goal of 50 and ten dots, 25 gives 1 + 24 * 9 / 49 = 5, and 49 gives 9, so the tenth
    // waits for the goal itself. The product is taken in 64 bits, as a large goal could overflow
    // an int.
    return 1 + int(std::int64_t(count - 1) * (dots - 1) / (goal - 1));
}

void AchievementsPanel::paintDots(const SceneObject& parent, int shown, int filled) const {
    for (SceneObject* dot : parent.children()) {
        dot->setActive(dot->childIndex() < shown);
        dot->component<Image>()->color = dot->childIndex() < filled ? filledDotColor : emptyDotColor;
    }
}

// --- What this is all about

void AchievementsPanel::ShowInfo() {
    if (*showingRewards) return;
    infoIsOpen_ = true;
    GameController& game = *GameController::instance();
    game.showPanelWithName("AchievementsInfoPanel", 0.1f);
    game.interfacePanels->withdrawPanelWithName("AchievementsBackButton");
    headerText->setActive(false);
}

void AchievementsPanel::hideInfo() {
    DismissInfoPanel();
    headerText->setActive(true);
}

void AchievementsPanel::DismissInfoPanel() {
    // Must be cleared before checkSoon, which refuses to start while the info is open.
    infoIsOpen_ = false;
    GameController& game = *GameController::instance();
    game.hidePanelWithName("AchievementsInfoPanel");
    game.showPanelWithName("AchievementsBackButton", 0.1f);
    checkSoon();
}

void AchievementsPanel::DismissReward() {
    GameController::instance()->hidePanelIfThere("AchievementRewardPanel");
    checkSoon();
}

// --- Tickets

void AchievementsPanel::checkSoon() {
    if (*isShowing && !*showingRewards && !infoIsOpen_) rewards_ = run(CheckForUnclaimedReward(0.5f));
}

Routine AchievementsPanel::CheckForUnclaimedReward(float delay) {
    // Set directly and not through holdPlayer, so the back button is locked only once a group has
    // something to pay.
    showingRewards = true;
    chosenRow_ = -1;
    for (std::size_t i = 0; i < listedGroups().size(); ++i) {
        // The tickets are granted before the first wait, so skipping or leaving costs the player
        // only the show.
        const int tickets = payReachedLevels(listedGroups()[i]);
        if (tickets == 0) continue;
        holdPlayer(true);
        skipsShow_ = false;
        co_await waitUnlessSkipped(delay);
        listEntries[i]->setup(int(i));  // tickets are themselves an achievement
        ScrollToEntry(int(i));
        co_await waitUnlessSkipped(snapDuration);
        // The burst may land after a skip has ended this wait or the routine was stopped. The
        // shared flag lives as long as the callback does.
        const auto landed = std::make_shared<bool>(false);
        BonusCoinExploder::showTickets(tickets, [landed] { *landed = true; });
        while (!*landed && !skipsShow_) co_await nextFrame();
    }
    holdPlayer(false);
    if (chosenRow_ >= 0) ScrollToEntry(chosenRow_);
}

Routine AchievementsPanel::waitUnlessSkipped(float time) {
    // Once skipsShow_ is set, the later waits for the same group return without a single frame.
    for (const double end = Time::now + double(time); Time::now < end && !skipsShow_;) co_await nextFrame();
}

void AchievementsPanel::holdPlayer(bool held) {
    showingRewards = held;
    backButton->interactable = !held;
}

}  // namespace game
