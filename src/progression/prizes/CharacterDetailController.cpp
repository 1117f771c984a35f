#include "progression/prizes/CharacterDetailController.h"

#include "engine/core/World.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "progression/prizes/UnlockDisplayController.h"
#include "screens/carousel/CharacterSelectionController.h"

namespace game {

COMPONENT(CharacterDetailController) { BASE(PilotStage); }

void CharacterDetailController::show(const std::string& pilotId) {
    if (pilotId.empty()) return;
    present(pilotId);
    pop();
    GameController::instance()->showPanelWithName("CharacterDetailButtons");
    GameController::instance()->showPanelWithName("CharacterDetailBackButton");
}

void CharacterDetailController::pop() {
    const auto growing = [this](float from, float to) {
        return [this, from, to](float part) {
            mountPoint->setLocalScale(Vector3::one * AnimationHelper::lerpNoClamp(from, to, part));
        };
    };
    stopAll();
    AnimationHelper::lerpMe(this, 0.15f, growing(0.5f, 1.15f), [this, growing] {
        AnimationHelper::lerpMe(this, 0.05f, growing(1.15f, 1), [this] { mountPoint->setLocalScale(Vector3::one); });
    });
}

void CharacterDetailController::goBackWasPressed() {
    hide();
    const Ref<UnlockDisplayController> reveal = findComponent<UnlockDisplayController>();
    if (goBackContext == CharacterDetailBackOptions::unlockDisplay && reveal)
        reveal->show(currentItemID);
    else
        characterSelector->show(currentItemID, false);
}

}  // namespace game
