/*
 * As the panel moves in, the current character's key supplies both the name and the head, which is
 * drawn through the detail panel's `showHead`.
 */
#include "screens/daily/DailyMissionSecretPilotPanel.h"

#include "engine/interface/Label.h"
#include "engine/interface/RawImage.h"
#include "gameflow/GameController.h"
#include "screens/daily/DailyMissionDetailPanel.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(DailyMissionSecretPilotPanel) {
    FIELD(displayImage);
    FIELD(nameLabel);
    MESSAGE(panelWillMoveIn);
}

void DailyMissionSecretPilotPanel::panelWillMoveIn() {
    const std::string& pilot = GameController::instance()->currentCharacterKey;
    // Passes false for `blackIfSecret`, unlike the detail panel, because here the pilot is
    // revealed.
    DailyMissionDetailPanel::instance()->showHead(pilot, false, *displayImage);
    nameLabel->text = LocalizationController::stringForKey(pilot);
}

}  // namespace game
