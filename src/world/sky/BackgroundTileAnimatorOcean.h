#pragma once
#include "engine/core/Component.h"

namespace engine {
class Material;
}

namespace game {

/// Lets the water flow, a picture or one tile laid again and again, one way in flight and the other way behind the
/// hangar.
class BackgroundTileAnimatorOcean : public Component {
public:
    float xSpeed = 0, ySpeed = 1, fitOutySpeed = -0.05f;  // pictures a second
    Vector3 scenePosition;
    Ref<SceneObject> ground;   // the water also goes along with it, or islands would swim whenever it slows down
    float pictureLength = 10;  // in the world; also of a tile
    Ref<SceneObject> tile;     // a blueprint: a model of water is cheaper to draw than a picture that fills the screen
    Vector2 tiles{1, 1};       // how many, to the side and ahead

    void created() override;
    void enabled() override;
    void update() override;
    void placeAndSize() { object().setLocalPosition(scenePosition); }

private:
    void flightBegins() { currentYSpeed = ySpeed; }
    void hangarBegins() { currentYSpeed = fitOutySpeed; }

    void layTiles();

    Ref<Material> mat;
    Ref<SceneObject> laid_;
    Vector2 uvOffset;
    float currentYSpeed = 0;
};

}  // namespace game
