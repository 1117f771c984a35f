#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
class RenderTexture;
}  // namespace engine

namespace game {

class ModelSwapAnimation;
class PlayerShareScoreUI;

/// Takes the photo of a flight's end: the pilot, who brought the plane down, and the score, on a small stage.
class DeathCameraController : public Component {
public:
    Ref<SceneObject> stage;  // all that is in the photo; it is there only while one is taken
    Ref<Camera> deathCam;
    Ref<PlayerShareScoreUI> scoreUI;
    Ref<SceneObject> headPosition, enemyPosition;  // who stands there is as large as one of their units
    int renderTextureWidth = 512, renderTextureHeight = 512;
    int lowResTextureWidth = 256, lowResTextureHeight = 256;

    Ref<RenderTexture> deathTexture;  // each photo takes the place of the last

    void bootstrap();
    /// Puts the two on the stage, while the ship still knows them.
    void prepareShot();
    void takePhoto() { run(shootAtTheEndOfTheFrame()); }

private:
    Routine shootAtTheEndOfTheFrame();
    static void pose(const Ref<ModelSwapAnimation>& flipBook, SceneObject& spot);
};

}  // namespace game
