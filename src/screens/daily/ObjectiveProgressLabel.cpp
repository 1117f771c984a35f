/*
 * Writes score and goal into a label, such as "12 / 40", at the moment of the notification, so
 * that the text outlasts the objective.
 */
#include "screens/daily/ObjectiveProgressLabel.h"

#include "foundation/NotificationServer.h"
#include "gameflow/daily/ObjectiveController.h"

namespace game {

COMPONENT(ObjectiveProgressLabel) { FIELD(label); }

void ObjectiveProgressLabel::created() {
    NotificationServer::instance().addObserver(*this, "DailyMissionsProgressControllerGrabInfo",
                                               &ObjectiveProgressLabel::grabObjective);
}

void ObjectiveProgressLabel::grabObjective() {
    const ObjectiveController& goal = *ObjectiveController::instance();
    // Without an objective the label keeps its earlier text.
    if (!goal.currentObjective) return;
    label->text = std::to_string(goal.objectiveCurrentScore) + " / " + std::to_string(goal.currentObjective->goalScore);
}

}  // namespace game
