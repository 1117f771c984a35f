#pragma once
#include "engine/core/Component.h"

namespace game {

/// Shows a picture only while keys or a controller are in use.
class ControllerActionImage : public Component {
public:
    Ref<Component> ControllerImageToShow;

    void enabled() override;
    void disabled() override;
};

}  // namespace game
