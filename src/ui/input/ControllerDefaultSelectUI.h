#pragma once
#include <vector>

#include "engine/interface/Selectable.h"
#include "ui/input/InputType.h"

namespace engine {
class Button;
}

namespace game {

/// Keeps a button selected for keys and controllers, in a plain dialog that has no PanelUINavigation.
class ControllerDefaultSelectUI : public Component {
public:
    static constexpr Color ButtonHightlightColorMouse{1, 1, 1, 1};
    static constexpr Color ButtonHightlightColorController{1, 135 / 255.0f, 238 / 255.0f, 1};

    Ref<Selectable> DefaultSelectedSceneObject;
    bool FallBackToCloseButton = false;

    void enabled() override;
    void disabled() override;
    void update() override;

private:
    void recolour(InputType family);
    Ref<Selectable> choice() const;

    Ref<Selectable> lastSelectedSceneObject;
    std::vector<Ref<Button>> allChildButtons;
};

}  // namespace game
