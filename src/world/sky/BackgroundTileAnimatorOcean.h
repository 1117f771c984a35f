#pragma once
#include "engine/core/Component.h"

namespace engine {
class Material;
}

namespace game {

/// Lets the picture of the water flow, one way in flight and the other way behind the hangar.
class BackgroundTileAnimatorOcean : public Component {
public:
    float xSpeed = 0, ySpeed = 1, fitOutySpeed = -0.05f;  // pictures a second
    Vector3 scenePosition;
    Ref<SceneObject> ground;   // the water also goes along with it, or islands would swim whenever it slows down
    float pictureLength = 10;  // in the world

    void created() override;
    void enabled() override;
    void update() override;
    void placeAndSize() { object().setLocalPosition(scenePosition); }

private:
    void flightBegins() { currentYSpeed = ySpeed; }
    void hangarBegins() { currentYSpeed = fitOutySpeed; }

    Ref<Material> mat;
    Vector2 uvOffset;
    float currentYSpeed = 0;
};

}  // namespace game
