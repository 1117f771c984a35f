/*
 * Lays out the seven days around today's reward each time the panel comes in. Cells are copied
 * once from the first ordinary one, then placed into the slots in order of days, with the special
 * cell at today's. Last come the separate present and the analytics event.
 */
#include "screens/daily/DailyRewardPanel.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/interface/WidgetRect.h"
#include "screens/daily/DailyRewardNotToday.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(DailyRewardPanel) {
    FIELD(todayObject);
    FIELD(notTodays);
    FIELD(daysContainer);
    FIELD(present);
    MESSAGE(panelWillMoveIn);
}

void DailyRewardPanel::copyCells() {
    // Today's cell takes one slot, so seven slots need six others. At least one must be there to
    // copy from.
    while (notTodays.size() + 1 < daysContainer.size())
        notTodays.push_back(instantiate(notTodays.at(0)->object()).component<DailyRewardNotToday>());
}

void DailyRewardPanel::panelWillMoveIn() {
    copyCells();
    const int today = std::max(1, EconomyController::playerTotalDailyRewards());  // 0 at the very first asking
    // First day of the week that holds today: for 10, 9 / 7 * 7 + 1 is 8, so the slots show 8 to
    // 14.
    int day = (today - 1) / 7 * 7 + 1;
    auto other = notTodays.begin();
    for (const Ref<SceneObject>& slot : daysContainer) {
        // `other` moves on only for days that are not today, which keeps it within the copied
        // cells.
        DailyRewardNotToday& cell = day == today ? *todayObject : **other++;
        cell.setDay(day);
        // Only earlier days count as had, not today. The day goes up here, after its last use in
        // the round.
        cell.SetIsGot(day++ < today);
        cell.object().setParent(*slot, false);
        cell.object().setLocalScale(Vector3::one);
        cell.object().component<WidgetRect>()->setAnchoredPosition({});
    }
    DailyRewardNotToday::showPresent(*present, EconomyController::instance()->rewardForDay(today));
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILYREWARD_SHOW", {{"day", today}});
}

}  // namespace game
