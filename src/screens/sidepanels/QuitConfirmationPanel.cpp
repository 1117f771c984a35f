/*
 * Saves on Quit and asks the world to stop half a second later, with the panel's widgets locked
 * meanwhile.
 */
#include "screens/sidepanels/QuitConfirmationPanel.h"

#include "engine/core/World.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Selectable.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(QuitConfirmationPanel) {
    MESSAGE(Quit);
    MESSAGE(Cancel);
}

// The flag lets only the first press through, so saving and the delayed exit happen once.
void QuitConfirmationPanel::Quit() {
    if (quitting) return;
    setQuitting(true);
    preferences().save();
    EconomyController::save();
    AnimationHelper::playAfterDelay(GameController::instance(), 0.5f, [self = Ref(*this)] {
        // The editor goes on running, so the panel is unlocked for another try.
        if (platformFacts().editor)
            self->setQuitting(false);
        else
            World::current().shouldQuit = true;
    });
}

// Once quitting has begun, the panel can no longer be dismissed.
void QuitConfirmationPanel::Cancel() {
    if (!quitting) GameController::instance()->hidePanelWithName(object().name);
}

void QuitConfirmationPanel::setQuitting(bool now) {
    quitting = now;
    for (Selectable* widget : object().componentsBelow<Selectable>()) widget->interactable = !now;
}

}  // namespace game
