#include "world/cameras/DeathCameraController.h"

#include <algorithm>
#include <optional>

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "screens/scores/PlayerShareScoreUI.h"
#include "world/LODController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(DeathCameraController) {
    FIELD(stage);
    FIELD(deathCam);
    FIELD(scoreUI);
    FIELD(headPosition);
    FIELD(enemyPosition);
    FIELD(renderTextureWidth);
    FIELD(renderTextureHeight);
    FIELD(lowResTextureWidth);
    FIELD(lowResTextureHeight);
    MESSAGE(bootstrap);
}

void DeathCameraController::bootstrap() {
    const DeviceQualityLevel quality = LODController::instance()->quality;
    const bool isSmall = quality == DeviceQualityLevel::Low || quality == DeviceQualityLevel::Medium;
    deathTexture = isSmall ? RenderTexture::make(lowResTextureWidth, lowResTextureHeight)
                           : RenderTexture::make(renderTextureWidth, renderTextureHeight);
    deathCam->target = deathTexture;
    stage->setActive(false);
}

void DeathCameraController::prepareShot() {
    const PlayerController& ship = *GameController::instance()->player;
    const std::string& id = ship.killedByEnemyID;
    const Ref<SceneObject> enemy = id.empty() ? nullptr : ObjectFactory::instance()->blueprintWithName(id, false);
    pose(ship.swapper, *headPosition);
    pose(enemy ? enemy->component<ModelSwapAnimation>() : nullptr, *enemyPosition);
}

/// A kite and a whale must both fit into the picture.
void DeathCameraController::pose(const Ref<ModelSwapAnimation>& flipBook, SceneObject& spot) {
    for (SceneObject* last : spot.children()) destroy(last);
    if (!flipBook || flipBook->modelsToSwap.empty()) return;
    SceneObject& model = instantiate(*flipBook->modelsToSwap.front(), &spot);
    model.setActive(true);
    model.setLocalPosition({});
    model.setLocalRotation({});
    model.setLocalScale({1, 1, 1});

    std::optional<Bounds> box;
    for (const MeshRenderer* part : model.componentsBelow<MeshRenderer>(true)) {
        if (box)
            box->include(part->bounds());
        else
            box = part->bounds();
    }
    if (!box) return;
    const float scale = spot.worldScale().x / std::max(box->size().x, box->size().y);
    model.setLocalScale({scale, scale, scale});
    model.setLocalPosition(spot.toLocal(box->center) * -scale);
}

Routine DeathCameraController::shootAtTheEndOfTheFrame() {
    co_await endOfFrame();
    stage->setActive(true);
    scoreUI->updateScoreLabel();
    deathCam->render();
    stage->setActive(false);
}

}  // namespace game
