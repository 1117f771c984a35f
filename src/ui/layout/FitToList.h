#pragma once
#include "engine/core/Component.h"

namespace engine {
class ScrollView;
}

namespace game {

/// Makes a card as tall as the list in it, as far as the rectangle above has room; beyond that the list scrolls.
class FitToList : public Component {
public:
    Ref<ScrollView> list;
    float greatestHeight = 1066;  // on a tall screen it stays below the back button

    void lateUpdate() override;
};

}  // namespace game
