/*
 * Stages and renders the picture of a crash. bootstrap() makes the texture and empties the stages;
 * then prepareShot() picks spots and fills them with models, activateScene(true) shows them,
 * takePhoto() renders at the end of the frame, and activateScene(false) destroys the models. These
 * steps share the chosen spots, which prepareShot() leaves hidden, so it has to run before the
 * scene is shown. On desktops and in kiosk mode each photo is also copied into a readable texture.
 */
#include "world/cameras/DeathCameraController.h"

#include <algorithm>
#include <optional>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "screens/scores/PlayerShareBallScoreUI.h"
#include "screens/scores/PlayerShareScoreUI.h"
#include "store/EconomyController.h"
#include "ui/panels/WorldUIParker.h"
#include "world/LODController.h"
#include "world/cameras/DeathCamTransformController.h"
#include "world/cameras/DeathCamTransformGroup.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(DeathCameraController) {
    BASE(PhotoStudio);
    FIELD(deathCam);
    FIELD(proToolTip);
    FIELD(scoreUI);
    FIELD(ballScoreUI);
    FIELD(transformController);
    FIELD(lowResTextureWidth);
    FIELD(lowResTextureHeight);
    MESSAGE(bootstrap);
}

void DeathCameraController::bootstrap() {
    const DeviceQualityLevel quality = LODController::instance()->quality;
    const bool isSmall = quality == DeviceQualityLevel::Low || quality == DeviceQualityLevel::Medium;
    deathTexture = isSmall ? RenderTexture::make(lowResTextureWidth, lowResTextureHeight)
                           : RenderTexture::make(renderTextureWidth, renderTextureHeight);
    deathTexture->surface();  // a driver takes its time to make it: now, and not in the moment of the first crash
    activateScene(false);
    worldUI = findComponent<WorldUIParker>();
    if (transformController) transformController->Purge();
}

void DeathCameraController::activateScene(bool state) {
    showStage(deathCam, state);
    if (proToolTip) proToolTip->setActive(state && EconomyController::proModeActive());
    // Both spots may still be null when bootstrap() calls this, before the first chooseSpots().
    for (const Ref<SceneObject>& spot : {headPosition, enemyPosition}) {
        if (spot) spot->setActive(state);
        if (!state) DeathCamTransformGroup::clear(spot);
    }
    const Ref<PlayerController> ship = GameController::instance()->player;
    // The ship's own model is hidden while its copy poses on the stage, and comes back afterwards.
    if (ship && ship->swapper) ship->swapper->object().setActive(!state);
    if (scoreUI) scoreUI->updateScoreLabel();
}

// --- Staging

void DeathCameraController::prepareShot() {
    if (ConfigurationController::KioMode()) ZDebug::Log("[DEATHCAM] Preparing scene for death photo...");
    // Has to come first, as the placing and posing below use the spots it picks.
    chooseSpots();
    placeOject(deathLogo, logoPosition);
    placeOject(deathCam->object(), camPosition);

    const PlayerController& ship = *GameController::instance()->player;
    const std::string& id = ship.killedByEnemyID;
    // An empty ID means that no enemy is known; pose() then gets null and leaves the enemy's spot
    // empty.
    const Ref<SceneObject> enemy = id.empty() ? nullptr : ObjectFactory::instance()->blueprintWithName(id, false);
    pose(ship.swapper, headPosition);
    pose(enemy ? enemy->component<ModelSwapAnimation>() : nullptr, enemyPosition);

    if (!ballScoreUI) return;
    ballScoreUI->updateScoreLabel();
    ballScoreUI->object().setActive(EconomyController::ballModeActive());
}

void DeathCameraController::chooseSpots() {
    // A photo that was prepared and never taken has left its models.
    for (const Ref<SceneObject>& spot : {headPosition, enemyPosition}) DeathCamTransformGroup::clear(spot);
    // Without a controller the spots set so far stay in use, emptied by the loop above.
    if (!transformController) return;
    const int group = transformController->GetRandomTransformGroupIndex();
    camPosition = transformController->GetCamPosition(group);
    headPosition = transformController->GetRandomHead(group);
    logoPosition = transformController->GetRandomLogo(group);
    enemyPosition = transformController->GetRandomEnemy(group);
}

// Takes over position and rotation but not scale. If either object is null, the other stays as it
// is.
void DeathCameraController::placeOject(const Ref<SceneObject>& object, const Ref<SceneObject>& spot) {
    if (!object || !spot) return;
    object->setPosition(spot->position());
    object->setRotation(spot->rotation());
}

void DeathCameraController::pose(const Ref<ModelSwapAnimation>& flipBook, const Ref<SceneObject>& spot) {
    if (!spot || !flipBook || flipBook->modelsToSwap.empty() || !flipBook->modelsToSwap.front()) return;
    // Hidden until activateScene(true), so that the model is not seen while it is set up.
    spot->setActive(false);
    SceneObject& model = instantiate(*flipBook->modelsToSwap.front(), spot);
    model.setActive(true);
    // The blueprint's own place, rotation and scale are wiped before fit() measures, because its
    // formulas hold only for a model at the spot's origin with scale 1.
    model.setLocalPosition({});
    model.setLocalRotation({});
    model.setLocalScale({1, 1, 1});
    fit(model, *spot);
}

/// A kite and a whale must both fit into the picture.
void DeathCameraController::fit(SceneObject& model, const SceneObject& spot) {
    // Stays empty when the model has no renderers; it then keeps scale 1. The first part's bounds
    // start the box, since a zero box would draw the world's origin into it.
    std::optional<Bounds> box;
    for (const MeshRenderer* part : model.componentsBelow<MeshRenderer>(true)) {
        if (box)
            box->include(part->bounds());
        else
            box = part->bounds();
    }
    if (!box) return;
    // The bounds are in world units. On a spot of scale 2, a model whose larger side measures 8
    // gets 2 / 8 = 0.25 and ends up 2 units large, which is one unit of the spot. Depth does not
    // count.
    const float scale = spot.worldScale().x / std::max(box->size().x, box->size().y);
    model.setLocalScale({scale, scale, scale});
    // Scaling moves the model's centre too, so the shift is scaled alike: a centre at 3 in the
    // spot's space, with scale 0.25, needs -0.75 to land on the spot.
    model.setLocalPosition(spot.toLocal(box->center) * -scale);
}

// --- The photo

bool DeathCameraController::copiesPhotos() {
    return ConfigurationController::KioMode() || EnvironmentController::isPCversion();
}

Routine DeathCameraController::shootAtTheEndOfTheFrame() {
    co_await endOfFrame();
    if (copiesPhotos()) ZDebug::Log("[DEATHCAM] Taking death photo in KIO/desktop mode...");
    expose(*deathCam, deathTexture);
    if (copiesPhotos()) copyPhoto();
}

// Needs a finished exposure, since it reads the pixels back from deathTexture. The copy before is
// discarded first, so observers must take the new one when they are notified.
void DeathCameraController::copyPhoto() {
    if (kioHackDeathTexture) Assets::current().discard(*kioHackDeathTexture);
    kioHackDeathTexture = Texture::make(deathTexture->read());
    kioHackDeathTexture->name = "death photo";
    post("NewKioHackDeathTextureAvailable");
}

void DeathCameraController::DestroyKioHackDeathTexture() {
    ZDebug::Log("[DEATHCAM] Destroying Kio hack death texture");
    if (kioHackDeathTexture) Assets::current().discard(*kioHackDeathTexture);
    // Reset so that the next copyPhoto() does not discard the same texture again.
    kioHackDeathTexture = nullptr;
}

}  // namespace game
