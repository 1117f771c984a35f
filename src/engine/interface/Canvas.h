#pragma once
#include "engine/draw/models/Renderer.h"

namespace engine {

class Camera;
class WidgetRect;

/// Where a canvas shows: over all that cameras see, filling the picture of one camera, or as a thing in the world.
ENUM(CanvasPlace, screen, camera, world);

/// What widgets stand on. It is as large as the screen, measured in units of its own, and its children are drawn in
/// their order.
class Canvas : public Renderer {
public:
    CanvasPlace place = CanvasPlace::screen;
    Ref<Camera> camera;    // whose picture the canvas fills; in the world, the one through which pointers reach it
    float distance = 100;  // before that camera
    int order = 0;         // a greater one covers the others

    Vector2 referenceSize;      // so many units fit on the screen; 0 0 makes a unit a pixel
    float matchHeight = 0;      // 0 fits the width, 1 the height, between them both count
    float pixelsPerUnit = 100;  // of pictures
    // What stands on it keeps so many units from the left and lower edge, and from the right and upper one.
    Vector2 lowerMargin, upperMargin;
    float shrink = 1;   // about its middle, for screens whose edges cannot be seen
    float density = 1;  // so many times the units of `referenceSize` fit on the screen

    WidgetRect& rect() const;
    /// In units.
    Vector2 size() const;
    /// Pixels of the screen, or of its camera's picture, in a unit.
    float scale() const;

    /// The outermost canvas above an object, or on it.
    static Ref<Canvas> rootOf(const SceneObject& object);

    /// Takes on the size of the screen, or that of its camera's picture and its place before it.
    void fit();
    /// Of a point of the screen.
    Ray rayTo(Vector2 pixel) const;

    Bounds bounds() const override;
    void created() override;
    void enabled() override;
    void disabled() override;
    void paint(Painter& painter, const Camera& camera) override;

private:
    Vector2 pixels() const;
};

}  // namespace engine
