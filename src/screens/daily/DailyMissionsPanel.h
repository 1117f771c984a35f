#pragma once
#include <chrono>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"
#include "ui/input/IVariableDefaultSelectable.h"

namespace engine {
class Button;
class Label;
class Selectable;
}  // namespace engine

namespace game {

class DailyMissionsCalendarButton;

/// The calendar: a month of daily missions, in six weeks that begin on Sunday. Its days are those of the player's own
/// clock.
class DailyMissionsPanel : public SingletonNode<DailyMissionsPanel>, public IVariableDefaultSelectable {
public:
    using Date = std::chrono::year_month_day;

    Ref<SceneObject> missionButtonsParent;
    Ref<SceneObject> weekRowsParent;              // its last child shows only for a month that reaches a fifth week
    Ref<DailyMissionsCalendarButton> testButton;  // for testers
    Ref<Button> monthPreviousButton, monthNextButton;
    Ref<Label> currentMonthText;
    Ref<Button> todayButton;
    Ref<SceneObject> headerText;
    Ref<Selectable> aboveGridSelectable, belowGridSelectable;

    bool openOnLastDisplayedMission = false;  // for the next time only

    void panelWillMoveIn();
    Ref<Selectable> defaultSelectable() override { return defaultSelectable_; }
    void setDefaultSelectable(const Ref<Selectable>& widget) { defaultSelectable_ = widget; }

    void setBannersForMonth(std::chrono::year_month month);
    void goToPreviousMonth() { goToMonthBeside(-1, "previous"); }
    void goToNextMonth() { goToMonthBeside(1, "next"); }
    void refreshAllButtons();
    void showToday();
    void ShowInfo() { showInfoInPlaceOf("DailyMissionsBackButton"); }
    void showInfoInPlaceOf(const std::string& backButton);
    void hideInfo();

    static std::string getMonthLoc(unsigned month);

private:
    using Days = std::vector<Ref<DailyMissionsCalendarButton>>;

    void goToMonthBeside(int step, const std::string& which);
    void readClock();
    void layOutDays();
    void linkGrid();
    void linkEnds();
    void showMonthRow();
    void setupDebugMission();

    Date today_{};
    std::chrono::year_month displayedMonth_{};
    Days missionButtons, activeButtons;
    Days playable_;
    Ref<Selectable> defaultSelectable_;
};

}  // namespace game
