/*
 * Shows the current objective's progress as score and goal, such as "3/10". Progress arrives in
 * two steps: "ObjectiveScoreUpdated" stores the number in announcedScore, and "UpdateScoreLabel"
 * writes it, so the first has to come before the second for the label to be current. Without an
 * objective the label and the icons stay as they are.
 */
#include "screens/scores/ObjectiveScoreUI.h"

#include "foundation/NotificationServer.h"
#include "gameflow/daily/Objective.h"
#include "gameflow/daily/ObjectiveController.h"

namespace game {

COMPONENT(ObjectiveScoreUI) {
    BASE(GenericScoreUI);
    FIELD(icons);
}

namespace {

Ref<Objective> currentObjective() {
    const Ref<ObjectiveController> controller = ObjectiveController::instance();
    return controller ? controller->currentObjective : nullptr;
}

}  // namespace

// Without a controller the score counts as 0.
int ObjectiveScoreUI::score() const {
    const Ref<ObjectiveController> controller = ObjectiveController::instance();
    return controller ? controller->objectiveCurrentScore : 0;
}

void ObjectiveScoreUI::setupObservers() {
    // Lets repeated calls pass without registering the same observers twice.
    if (std::exchange(haveSetupObservers, true)) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "ObjectiveScoreUpdated", &ObjectiveScoreUI::updateScoreNumber);
    server.addObserver(*this, "UpdateScoreLabel", &ObjectiveScoreUI::updateScoreLabel);
    server.addObserver(*this, "ObjectiveWasStarted", &ObjectiveScoreUI::UpdateIcon);
    // The mission may have begun before the panel came for the first time.
    updateScoreNumber();
    UpdateIcon();
}

void ObjectiveScoreUI::updateScoreNumber() { announcedScore = score(); }

void ObjectiveScoreUI::updateScoreLabel(const Value&) {
    if (const Ref<Objective> objective = currentObjective())
        showScore(std::to_string(announcedScore) + "/" + std::to_string(objective->goalScore), normalColor);
}

void ObjectiveScoreUI::UpdateIcon() {
    if (const Ref<Objective> objective = currentObjective()) objective->showIconAmong(icons);
}

}  // namespace game
