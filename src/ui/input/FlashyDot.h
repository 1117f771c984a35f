#pragma once
#include "engine/core/Component.h"

namespace game {

/// Its image takes the colour that comes with "FlashTheDot".
class FlashyDot : public Component {
public:
    void created() override;

private:
    void flash(Color color);
};

}  // namespace game
