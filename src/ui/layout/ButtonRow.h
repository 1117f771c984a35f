#pragma once
#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace game {

/// A row of buttons along the upper or lower edge.
class ButtonRow : public Component {
public:
    float height = 100;
    bool top = false;
    Ref<Button> theButton;

    /// Becomes as high as the other.
    void copyTemplate(const ButtonRow& other);
};

}  // namespace game
