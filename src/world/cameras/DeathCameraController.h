#pragma once
#include "world/cameras/PhotoStudio.h"

namespace engine {
class Texture;
}

namespace game {

class DeathCamTransformController;
class ModelSwapAnimation;
class PlayerShareBallScoreUI;
class PlayerShareScoreUI;

/// Takes the photo of a flight's end: the pilot, who brought the plane down, and the score, each time staged anew.
class DeathCameraController : public PhotoStudio {
public:
    Ref<Camera> deathCam;
    Ref<SceneObject> proToolTip;
    Ref<PlayerShareScoreUI> scoreUI;
    Ref<PlayerShareBallScoreUI> ballScoreUI;
    Ref<DeathCamTransformController> transformController;
    int lowResTextureWidth = 256, lowResTextureHeight = 256;

    Ref<RenderTexture> deathTexture;   // each photo takes the place of the last
    Ref<Texture> kioHackDeathTexture;  // a copy whose pixels can be read; on desktops and in the kiosk
    Ref<SceneObject> camPosition, headPosition, logoPosition, enemyPosition;  // the spots of this photo

    void bootstrap();
    /// Puts the pilot and the enemy on the stage, while the ship still knows them.
    void prepareShot();
    void takePhoto() { run(shootAtTheEndOfTheFrame()); }
    void activateScene(bool state) override;
    void DestroyKioHackDeathTexture();
    static void placeOject(const Ref<SceneObject>& object, const Ref<SceneObject>& spot);
    /// Whether there is a `kioHackDeathTexture` after each photo.
    static bool copiesPhotos();

private:
    void chooseSpots();
    Routine shootAtTheEndOfTheFrame();
    void copyPhoto();
    static void pose(const Ref<ModelSwapAnimation>& flipBook, const Ref<SceneObject>& spot);
    static void fit(SceneObject& model, const SceneObject& spot);
};

}  // namespace game
