/*
 * Borrows the shared head display to show the current pilot, and gives it back when the panel has
 * gone. loadHead notes a boost that was on display, and panelDidMoveOut restores it or switches
 * the display off.
 */
#include "screens/sidepanels/QuitPanel.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "gameflow/GameController.h"
#include "progression/pilots/HeadDisplayRenderer.h"

namespace game {

COMPONENT(QuitPanel) {
    FIELD(pilotIcon);
    FIELD(pilotID);
    FIELD_NAMING(oversizePilotKeys, "pilot");
    FIELD(oversizePilotMountPoints);
    FIELD(headRenderer);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
}

void QuitPanel::panelWillMoveIn() {
    // Without a game controller the pilot already set is kept.
    if (const Ref<GameController> game = findComponent<GameController>()) pilotID = game->currentCharacterKey;
    loadHead();
}

void QuitPanel::loadHead() {
    if (!headRenderer) headRenderer = findComponent<HeadDisplayRenderer>();
    if (!headRenderer) return;
    // Must come before the pilot is loaded, which replaces what is displayed. Only ids that begin
    // with "item_" are noted, and only while the camera is on.
    if (headRenderer->headCam->isEnabled() && headRenderer->displayedHeadID.starts_with("item_"))
        boostBefore_ = headRenderer->displayedHeadID;
    headRenderer->activateHead(true);
    headRenderer->loadupHead(pilotID, false, true, HeadDisplayMountPointForPilot(pilotID));
    pilotIcon->texture = headRenderer->headSpinTexture;
}

/// The hangar behind it shows its boost through the same display.
void QuitPanel::panelDidMoveOut() {
    if (!headRenderer) return;
    // The exchange also empties the note, so a later closing does not bring back an old boost.
    if (const std::string boost = std::exchange(boostBefore_, {}); !boost.empty())
        headRenderer->loadupItem(boost);
    else
        headRenderer->activateHead(false);
}

// An id that is not found gets the list's length as its place and so no mount point. With three
// keys and two points, the third key gets none either.
std::optional<Vector3> QuitPanel::HeadDisplayMountPointForPilot(const std::string& id) const {
    const auto place = std::size_t(std::ranges::find(oversizePilotKeys, id) - oversizePilotKeys.begin());
    if (place >= std::min(oversizePilotKeys.size(), oversizePilotMountPoints.size())) return {};
    return oversizePilotMountPoints[place];
}

}  // namespace game
