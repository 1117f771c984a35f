#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace game {

class BackgroundTileAnimator;
class CharacterSelectionController;

/// Base of the screens that show one pilot large, on a turntable before a camera of their own.
class PilotStage : public Component {
public:
    Ref<Camera> unlockedCamera;
    Ref<SceneObject> mountPoint;
    Ref<BackgroundTileAnimator> background;
    Ref<Material> goldMaterial;
    Ref<CharacterSelectionController> characterSelector;  // none is the one in the scene

    std::string currentItemID;

    void start() override { hide(); }
    virtual void bootstrap();
    void hide() { showStage(false); }
    /// To the hangar, with this pilot in the plane.
    void playButtonWasPressed();

protected:
    /// Shows the pilot on the stage, and takes all panels away.
    void present(const std::string& pilotId);

private:
    void showStage(bool shown);
    void mountHead();
};

}  // namespace game
