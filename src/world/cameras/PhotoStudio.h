#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
class Canvas;
class RenderTexture;
}  // namespace engine

namespace game {

class WorldUIParker;

/// Base of the cameras that take a square photo of a small stage, which is there only for that moment.
class PhotoStudio : public Component {
public:
    Ref<Canvas> shareUI;  // lies over the photo
    Ref<SceneObject> deathLogo, spaceBackgroud;
    int renderTextureWidth = 512, renderTextureHeight = 512;

    virtual void activateScene(bool state) = 0;

protected:
    void showStage(const Ref<Camera>& camera, bool state);
    /// Sets the stage, draws it once, and clears it again.
    void expose(Camera& camera, const Ref<RenderTexture>& photo);

    Ref<WorldUIParker> worldUI;
};

}  // namespace game
