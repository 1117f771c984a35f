#pragma once
#include "engine/core/Component.h"

namespace game {

/// On the calendar's panel. The first time it opens the explanation, and gives some golden tickets.
class DailyMissionsFirstTimeCheck : public Component {
public:
    Ref<SceneObject> giftText;  // of the explanation; it shows only then

    void panelWillMoveIn();
    void panelWillMoveOut() { explanationWasRead(); }
    void explanationWasRead();

private:
    static bool giveTickets();
};

}  // namespace game
