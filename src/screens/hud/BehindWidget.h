#pragma once
#include "engine/core/Component.h"

namespace engine {
class WidgetRect;
}

namespace game {

/// A place in the flight, at its own height, that is seen where a widget is. What is collected flies there.
class BehindWidget : public Component {
public:
    Ref<WidgetRect> widget;

    void update() override;
};

}  // namespace game
