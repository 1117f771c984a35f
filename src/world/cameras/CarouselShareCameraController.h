#pragma once
#include "engine/draw/RenderTexture.h"
#include "world/cameras/PhotoStudio.h"

namespace engine {
class Label;
}

namespace game {

/// Takes the photo of a pilot in the carousel, and offers it for sharing.
class CarouselShareCameraController : public PhotoStudio {
public:
    Ref<Camera> shareCam;
    Ref<Label> shareLabel, shareProgressLabel;  // the carousel fills them

    Ref<RenderTexture> shareTexture;

    void start() override;
    void snapPhoto() { run(takePhoto()); }
    void activateScene(bool state) override { showStage(shareCam, state); }

private:
    Routine takePhoto();
};

}  // namespace game
