#pragma once
#include <string_view>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Canvas;
class WidgetRect;
}  // namespace engine

namespace game {

/// Fills what the limited picture leaves free of the screen.
class BackdropCam : public Component {
public:
    std::vector<Ref<SceneObject>> camBackdrops;
    Ref<WidgetRect> leftEdge, rightEdge;  // of the limited picture
    Ref<Canvas> canvas;                   // on which the edges stand

    static Ref<BackdropCam> theCamera();

    Ref<SceneObject> GetCamBackdrop(std::string_view name) const;
    /// In fractions of the screen's width.
    void SetEdgePoints(float left, float right);
};

}  // namespace game
