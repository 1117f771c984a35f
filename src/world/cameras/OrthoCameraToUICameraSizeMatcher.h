#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
class WidgetRect;
}  // namespace engine

namespace game {

/// Lets a flat camera see as much as a canvas is high, so that things in the world can stand among widgets.
class OrthoCameraToUICameraSizeMatcher : public Component {
public:
    Ref<Camera> theCamera;
    Ref<WidgetRect> uiRect;

    void update() override;
};

}  // namespace game
