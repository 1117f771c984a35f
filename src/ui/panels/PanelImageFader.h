#pragma once
#include "engine/interface/Graphic.h"

namespace game {

/// Fades a picture in and out with its panel.
class PanelImageFader : public Component {
public:
    Ref<Graphic> theImage;
    float maxAlpha = 1;

    void panelWillMoveIn();
    void panelWillMoveOut();

private:
    void fade(float from, float to);
};

}  // namespace game
