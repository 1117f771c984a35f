#pragma once
#include <optional>
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Camera;
class Material;
class RenderTexture;
}  // namespace engine

namespace game {

/// Draws one pilot's head or one boost into a picture that panels show. There is one in the scene, and whoever loaded
/// last decides what is on it: `activateHead(true)`, a load, and `activateHead(false)` when the panel leaves.
class HeadDisplayRenderer : public Component {
public:
    Ref<Camera> headCam;
    Ref<SceneObject> geoMount;
    Ref<Material> defaultMaterial;  // none is the model's own colours
    Ref<Material> secretPilotMaterial, goldMaterial;
    int renderTextureWidth = 256, renderTextureHeight = 256;

    Ref<RenderTexture> headSpinTexture;
    std::string displayedHeadID;

    void start() override;

    void activateHead(bool doActivate);
    void clearAllObjects();
    void loadupHead(const std::string& itemID, bool rotateForIcon, bool useBlackIfLockedSecret,
                    std::optional<Vector3> mountPosition = {});
    /// False when there is no such boost.
    bool loadupItem(const std::string& itemID);

private:
    void emptyMount(const std::string& nextID);
    void attach(SceneObject& model);

    Vector3 defaultMountPosition;
};

}  // namespace game
