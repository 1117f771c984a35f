#pragma once
#include <memory>
#include <string>

#include "gameflow/daily/ObjectiveController.h"
#include "progression/rewards/DotBar.h"

namespace game {

struct DailyMission;
class PanelMover;

/// The bar that fills with how far a daily mission has come. It takes note when it is told, for the objective is gone
/// by the time the bar is seen. Its panel is its own object or lies below it.
class DailyMissionsProgressController : public DotBar {
public:
    Ref<Label> unlockPointsLabel;  // says what was asked
    Ref<PanelMover> completedMissionBanner;

    void bootstrap();
    void grabObjective();
    void barWillMoveIn();
    void barDidMoveIn();

protected:
    std::string labelText() const override;

private:
    void startMachine();
    void didFill();
    std::string progressKey() const;

    std::shared_ptr<DailyMission> mission;
    std::shared_ptr<DailyMission> shownMission_;  // the one that `currentPoints` belongs to
    Ref<Objective> objective;
    ObjectivePlayState grabbedPlayState = ObjectivePlayState::None;
    int unlockPoints = 0, currentPoints = 0, progress = 0;
};

/// On the bar's panel: passes its moves on.
class DailyMissionsProgressBanner : public Component {
public:
    Ref<DailyMissionsProgressController> controller;

    void panelWillMoveIn() { controller->barWillMoveIn(); }
    void panelDidMoveIn() { controller->barDidMoveIn(); }
};

}  // namespace game
