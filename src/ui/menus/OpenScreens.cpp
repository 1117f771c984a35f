/*
 * Clears the view before a hangar or a flight: pages with a camera above the flight's are told to
 * leave, then all panels move out. For a flight, its own panels are sorted first; those in place
 * are exempted from that move, the others are brought in after it.
 */
#include "ui/menus/OpenScreens.h"

#include <string>
#include <vector>

#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "gameflow/GameController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

namespace {

/// Without the first no finger steers.
constexpr const char* kFlightPanels[] = {"GameTouchControlPanel", "CoinsPanel", "TicketsPanel"};

bool coversFlight(const Ref<Camera>& camera) {
    const Ref<Camera> flight = GameController::instance()->mainCamera;
    return camera && camera->isActive() && camera->drawsOnScreen() && flight && camera->depth > flight->depth;
}

/// A page with a stage of its own has a camera there. Bursts, which are seen through, end by themselves.
void leaveStages() {
    const std::vector<Camera*> cameras = World::current().findAll<Camera>();
    // Copied into Refs because leaveStage may destroy cameras while the loop runs; coversFlight
    // tests each Ref before using it.
    for (const Ref<Camera>& camera : std::vector<Ref<Camera>>(cameras.begin(), cameras.end())) {
        if (coversFlight(camera)) camera->object().sendUp("leaveStage");
        // Asked a second time, since the message may already have closed the page. Only a camera
        // that still covers the flight and clears to a color is switched off.
        if (coversFlight(camera) && camera->clearing == Clearing::color) camera->setEnabled(false);
    }
}

}  // namespace

void leaveOpenScreens() {
    leaveStages();
    GameController::instance()->moveOutAllPanels();
}

void leaveOpenScreensForFlight() {
    PanelHelper& panels = *GameController::instance()->interfacePanels;
    std::vector<std::string> missing;
    for (const char* name : kFlightPanels) {
        const Ref<PanelMover> panel = panels.panelWithName(name);
        if (!panel) continue;
        // A panel already leaving counts as missing, even if it is still in view.
        const bool stays = (panel->panelIsIn || panel->onTheWayIn) && !panel->onTheWayOut;
        stays ? panel->suppressNextMoveOut() : missing.push_back(name);
    }
    leaveOpenScreens();
    for (const std::string& name : missing) panels.moveInPanelWithName(name);
}

}  // namespace game
