#pragma once
#include "player/specials/RecurringSpecial.h"

namespace engine {
class Camera;
class RenderTexture;
}  // namespace engine

namespace game {

/// The pilot takes photos of himself in mid-flight, with the camera that his head carries.
class SelfieCatCameraController : public RecurringSpecial {
public:
    int renderTextureWidth = 256, renderTextureHeight = 256;
    float initialSelfieDelay = 5, selfieInterval = 5, selfieIntervalRandomness = 3;  // seconds
    bool spinCharacter = false;  // he turns round for it, so that the enemies are in the picture

    void specialShouldStart() { begin(initialSelfieDelay, selfieInterval, selfieIntervalRandomness); }
    void specialShouldEnd() override;

private:
    void perform() override;
    bool prepareCamera(const SceneObject& headMount);

    Ref<Camera> selfieCam;
    Ref<RenderTexture> selfieTexture;
};

}  // namespace game
