#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

class DailyRewardNotToday;

/// The week of daily rewards around today's, and which of them the player has had.
class DailyRewardPanel : public Component {
public:
    Ref<DailyRewardNotToday> todayObject;             // a cell like the others, with a look of its own
    std::vector<Ref<DailyRewardNotToday>> notTodays;  // one is enough: it is copied
    std::vector<Ref<SceneObject>> daysContainer;      // the seven places
    Ref<SceneObject> present;                         // today's, large

    void panelWillMoveIn();

private:
    void copyCells();
};

}  // namespace game
