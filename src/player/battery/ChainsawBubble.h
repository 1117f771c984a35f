#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

class PlayerController;

/// A ring of saws round the ship, which cannot be hurt while they run. An AutoGunDelegate switches it on and off.
class ChainsawBubble : public Component {
public:
    Ref<SceneObject> bigCollider;  // cuts what it meets
    Ref<PlayerController> thePlayer;
    Ref<Material> normalMaterial, flashMaterial;

    void created() override;

    void autogunDidStart();
    void autogunWillStop() { run(flash()); }
    void autogunDidStop();

private:
    void setRunning(bool running);
    void show(const Ref<Material>& material);
    void setSize(float part);
    Routine flash();

    std::vector<Ref<MeshRenderer>> renderers;
};

}  // namespace game
