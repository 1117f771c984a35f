#pragma once
#include "engine/draw/Camera.h"
#include "engine/interface/WidgetRect.h"

namespace game {

/// The camera on its object draws into the place of a widget.
class AlignViewportWithRectTransform : public Component {
public:
    Ref<WidgetRect> targetRect;
    Ref<Camera> rectCam;  // which shows that widget

    void update() override;
};

}  // namespace game
