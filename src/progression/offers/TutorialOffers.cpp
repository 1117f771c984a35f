/*
 * Leads new players through a list of steps before other offers get their turn. decide() reads the
 * current step from the player's data and turns it into panels; progress is saved only in
 * offerWasShown().
 */
#include "progression/offers/TutorialOffers.h"

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "progression/offers/OfferController.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(TutorialOffers) { BASE(OfferPanel); }

void TutorialOffers::bootstrap() {
    // Takes a place of its own instead of joining allOffers, so calculateOffers() asks it first.
    if (const Ref<OfferController> offers = OfferController::instance()) offers->tutorialOffers = *this;
}

OfferPanelShowState TutorialOffers::decide() {
    const auto& steps = EnvironmentController::stringListForKey(
        EnvironmentController::isPCversion() ? "uiTutorialFlowPC" : "uiTutorialFlow");
    step_ = EconomyController::playerIntForKey("numberOfTutorialPanelsSeen");
    // With three steps, 0 to 2 are shown and 3 ends the tutorial.
    if (step_ < 0 || step_ >= int(steps.size())) return doNotShow;
    panelsToShow.clear();
    // One step can name several panels, separated by spaces.
    for (const std::string& name : split(steps[std::size_t(step_)], ' ')) {
        ZDebug::Log("PANEL:", name);
        panelsToShow.push_back(panelNamed(name));
    }
    return mustShow;
}

/// A step shows again when the player comes back from where it has led him, and still counts as one.
void TutorialOffers::offerWasShown() { EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", step_ + 1); }

}  // namespace game
