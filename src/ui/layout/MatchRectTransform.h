#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// Keeps to the place and size of another rectangle.
class MatchRectTransform : public Component {
public:
    Ref<WidgetRect> rectToMatch;
    Vector2 positionOffset, padding;

    void update() override;
};

}  // namespace game
