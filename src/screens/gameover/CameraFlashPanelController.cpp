/*
 * Sends its panel out again once it has fully come in.
 */
#include "screens/gameover/CameraFlashPanelController.h"

namespace game {

COMPONENT(CameraFlashPanelController) { MESSAGE(panelDidMoveIn); }

void CameraFlashPanelController::panelDidMoveIn() { object().send("movePanelOut"); }

}  // namespace game
