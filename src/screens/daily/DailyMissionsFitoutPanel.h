#pragma once
#include "engine/interface/Label.h"

namespace game {

/// The hangar's way to the calendar. It is grey as long as the time is not confirmed.
class DailyMissionsFitoutPanel : public Component {
public:
    Ref<SceneObject> dailyMissionsButtonParent, dailyMissionsButton, dailyMissionButtonGreyedOut;
    Ref<Label> dateText, dateTextOffline;

    void panelWillMoveIn();
    void turnOnDailyMissionButton() { showLive(true); }
    void offlineDailyMissionButton() { showLive(false); }

private:
    void showLive(bool live);
};

}  // namespace game
