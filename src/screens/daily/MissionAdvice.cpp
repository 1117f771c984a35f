/*
 * Shows a pilot's head and the hint for the mission's objective when its panel comes in, and puts
 * the head out when the panel has gone. The head is drawn through the detail panel, which must
 * exist.
 */
#include "screens/daily/MissionAdvice.h"

#include "engine/interface/Label.h"
#include "engine/interface/RawImage.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/Objective.h"
#include "progression/pilots/HeadDisplayRenderer.h"
#include "screens/daily/DailyMissionDetailPanel.h"

namespace game {

COMPONENT(MissionAdvice) {
    FIELD(head);
    FIELD(advice);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
}

void MissionAdvice::panelWillMoveIn() {
    const DailyMissionController& missions = *DailyMissionController::instance();
    // The current mission may already be cleared, and then the last one is used. If there is
    // neither, or it has no objective, picture and text stay as they were.
    const auto& mission = missions.currentDailyMission ? missions.currentDailyMission : missions.lastDailyMission;
    if (!mission || !mission->objective) return;
    DailyMissionDetailPanel::instance()->showHead(mission->pilot, false, *head);
    advice->text = mission->objective->localizedHint();
}

void MissionAdvice::panelDidMoveOut() {
    if (const Ref<HeadDisplayRenderer> display = findComponent<HeadDisplayRenderer>()) display->activateHead(false);
}

}  // namespace game
