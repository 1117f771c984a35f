#pragma once
#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/draw/ViewRegion.h"

namespace engine {

class Material;
class RenderTexture;

/// What a camera does to its part of the target before it draws.
ENUM(Clearing, color, depth, nothing);

/// Shows what its object looks at. Cameras draw in the order of their depth, each into its part of the screen or of a
/// texture. Screen places are in pixels from the lower left corner of that target; in viewport places the camera's own
/// part goes from 0 to 1. Their z is the distance before the camera.
class Camera : public Component {
public:
    float fieldOfView = 60;  // from top to bottom, in degrees
    float leastAspect = 0;   // a narrower picture shows more above and below, so that nothing is cut off at the sides
    bool orthographic = false;
    float orthographicSize = 5;  // half the height of what it sees
    float nearPlane = 0.3f;
    float farPlane = 1000;
    float sight = 0;            // what lies wholly beyond is not drawn; 0 draws all up to the far plane
    Rect viewport{0, 0, 1, 1};  // its part of the target, in fractions
    float depth = 0;
    Clearing clearing = Clearing::color;
    Color background{0.55f, 0.8f, 0.95f, 1};
    Color horizon = Color::clear;  // where it is not clear, the background blends into it towards the bottom
    LayerMask layers = LayerMask::all();
    float aspect = 0;             // width by height; 0 takes that of its part of the target
    Ref<RenderTexture> target;    // none is the screen; once it is gone the camera shows nothing
    Ref<Material> usualMaterial;  // for the models that name none
    bool isMain = false;

    /// The active one that is marked as the main one, or none.
    static Ref<Camera> main();

    /// Not when its texture is gone: its picture would cover the whole screen.
    bool drawsOnScreen() const { return !target.id(); }

    float aspectRatio() const;
    Rect pixelRect() const;
    void setPixelRect(const Rect& pixels);

    Vector3 worldToViewport(const Vector3& point) const;
    Vector3 worldToScreen(const Vector3& point) const { return viewportToScreen(worldToViewport(point)); }
    Vector3 viewportToWorld(const Vector3& point) const;
    Vector3 screenToWorld(const Vector3& point) const { return viewportToWorld(screenToViewport(point)); }
    Vector3 viewportToScreen(const Vector3& point) const;
    Vector3 screenToViewport(const Vector3& point) const;
    /// For code that asks of many places whether they are in this part of the viewport.
    ViewRegion region(const Rect& part) const;
    /// From the near plane into the picture.
    Ray viewportRay(Vector2 point) const;
    Ray screenRay(Vector2 point) const;

    /// Draws once, now, whether it is enabled or not; shows everything as it is at this moment.
    void render();

    /// From the world to clip space: x and y from -1 to 1, y up.
    Matrix4 viewProjection() const;

    void enabled() override;
    void disabled() override;

private:
    /// In a picture narrower than `leastAspect` it is higher.
    float halfHeightAt(float distance) const;
    /// From the middle of what it sees at this distance to the right and upper edge.
    Vector2 halfViewAt(float distance) const;
};

}  // namespace engine
