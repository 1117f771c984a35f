/*
 * Switches a stage of camera, mount point and background on and off as one, and puts a pilot's
 * head on it. present() stores the pilot in currentItemID, from which mountHead() and later
 * playButtonWasPressed() take him. Derived pages can hang more on the same mount point once
 * present() has cleared it.
 */
#include "progression/prizes/PilotStage.h"

#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/Material.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "progression/pilots/CharacterHead.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "store/EconomyController.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sky/BackgroundTileAnimator.h"

namespace game {

COMPONENT(PilotStage) {
    FIELD(unlockedCamera);
    FIELD(mountPoint);
    FIELD(background);
    FIELD(goldMaterial);
    FIELD(characterSelector);
    ANSWER(leaveStage, self.hide());
}

void PilotStage::bootstrap() {
    // A selector that was set beforehand stays; the search is only for an empty field.
    if (!characterSelector) characterSelector = findComponent<CharacterSelectionController>();
}

void PilotStage::showStage(bool shown) {
    // If one of the three is missing, none is switched, so no half stage appears.
    if (!unlockedCamera || !mountPoint || !background) return;
    unlockedCamera->setEnabled(shown);
    mountPoint->setActive(shown);
    background->object().setActive(shown);
    if (shown) background->placeAndSize();
}

void PilotStage::present(const std::string& pilotId) {
    currentItemID = pilotId;
    // Walks over a copy of the list, because destroying a child changes the list of its parent.
    for (SceneObject* old : std::vector(mountPoint->children())) World::current().destroyNow(*old);
    mountPoint->setLocalEulerAngles({0, 220, 0});
    showStage(true);
    mountHead();
    GameController::instance()->logoMoverMoveOut();
    GameController::instance()->moveOutAllPanels();
    // Takes the lights from the carousel, so bootstrap() must have found a selector before the
    // first pilot is presented.
    post("TerrainDidChangeNotification", characterSelector->lightRigKey);
}

void PilotStage::mountHead() {
    const Ref<SceneObject> head = CharacterHead::make(currentItemID);
    if (!head) return;
    CharacterHead::mount(*head, *mountPoint);
    head->setLayerOfAll(object().layer());
    // Gold pilots get the stage's gold material, the others the first one of their own flip book.
    // A head without a flip book stays as it was made.
    if (const Ref<ModelSwapAnimation> flipBook = head->componentBelow<ModelSwapAnimation>(true))
        CharacterHead::dress(*flipBook,
                             CharacterHead::isGold(currentItemID) ? goldMaterial : flipBook->getFirstMaterial());
}

void PilotStage::playButtonWasPressed() {
    // Announces the change before choosePilot() makes it, so listeners hear of it beforehand.
    post("PlayerHeadWillChangeNotification", currentItemID);
    GameController& game = *GameController::instance();
    game.choosePilot(currentItemID);
    game.showFitOutScreen(true);
    post("TerrainLightsNeedUpdateNotification");
    hide();
}

}  // namespace game
