#pragma once
#include <string>

#include "engine/core/PerRun.h"
#include "engine/interface/Image.h"

namespace game {

/// On the panels of the pause. Where the flight fills a wide screen, a backdrop of that width takes the place of their
/// own and of the frame around the field, from the pause until the countdown is over. The window may change its shape
/// in the meantime.
class WidescreenPausePanelController : public Component {
public:
    std::string widescreenBackdropPanelName;
    Ref<Image> frameToHide;
    bool isCountdownPanel = false;

    void panelWillMoveIn();
    void panelDidMoveOut();
    void forceReset();

private:
    static void cancelReset();

    static inline PerRun<RoutineHandle> resetRoutine;
};

}  // namespace game
