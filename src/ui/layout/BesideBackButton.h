#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Canvas;
class WidgetRect;
}  // namespace engine

namespace game {

class BackButton;

/// Its widget stands in the corner of the back buttons, and steps aside while one of them is there.
class BesideBackButton : public Component {
public:
    float step = 108;       // units to the right
    Vector2 stepIfUpright;  // on top of that, where the screen is taller than wide

    void start() override;
    void update() override;

private:
    void keepOffTheRim(WidgetRect& rect);

    std::vector<Ref<BackButton>> backButtons_;
    Ref<Canvas> canvas_;
    float aside_ = 0;  // from 0 to 1
    Vector2 moved_;
};

}  // namespace game
