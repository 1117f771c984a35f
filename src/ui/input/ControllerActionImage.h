#pragma once
#include "engine/interface/Graphic.h"

namespace game {

/// Shows a picture only while keys or a controller are in use.
class ControllerActionImage : public Component {
public:
    Ref<Graphic> ControllerImageToShow;

    void enabled() override;
    void disabled() override;
};

}  // namespace game
