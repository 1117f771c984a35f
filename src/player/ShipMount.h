#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

class AudioSourceController;

/// One model of a ship, with its engine sound.
class ShipMount : public Component {
public:
    SoundEventType engineSound = SoundEventType::defaultEngineLoop;
    Ref<MeshRenderer> flashMesh;
    Ref<SceneObject> turnOffInFitout;

    void startShipEngine();
    void stopShipEngine();
    void setMeshMaterial(const Ref<Material>& material);
    void moveToFitout(bool atFitout);
    void touchDown() { object().send("shipMountDidTouchDown"); }
    void touchUp() { object().send("shipMountDidTouchUp"); }

    Ref<AudioSourceController> sourceController;  // the engine, while it runs
};

}  // namespace game
