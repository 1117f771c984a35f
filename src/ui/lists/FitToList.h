#pragma once
#include "engine/core/Component.h"

namespace engine {
class ScrollView;
}

namespace game {

/// Makes a card as tall as the list in it, as far as the rectangle above has room; beyond that the list scrolls. Where
/// the back button has no room beside the card, the card stays below it.
class FitToList : public Component {
public:
    Ref<ScrollView> list;
    Vector2 backButton{124, 113};  // what it takes of the corner

    void lateUpdate() override;
};

}  // namespace game
