/*
 * Handles one ship model's engine loop, material and the part hidden in the hangar. The running
 * sound is kept in sourceController, since stopping it needs that handle.
 */
#include "player/ShipMount.h"

#include "engine/draw/models/MeshRenderer.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(ShipMount) {
    FIELD(engineSound);
    FIELD(flashMesh);
    FIELD(turnOffInFitout);
}

void ShipMount::startShipEngine() {
    // Ends a loop that still runs; its handle would be overwritten below and the sound could no
    // longer be stopped from here.
    stopShipEngine();
    sourceController = SoundController::playSoundEvent(engineSound);
}

void ShipMount::stopShipEngine() {
    if (sourceController) sourceController->stopSource();
    sourceController = nullptr;
}

void ShipMount::setMeshMaterial(const Ref<Material>& material) {
    if (flashMesh) flashMesh->setMaterial(material);
}

void ShipMount::moveToFitout(bool atFitout) {
    if (turnOffInFitout) turnOffInFitout->setActive(!atFitout);
}

}  // namespace game
