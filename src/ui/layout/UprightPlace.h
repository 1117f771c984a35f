#pragma once
#include "engine/core/Component.h"

namespace game {

/// Where a widget stands on a screen that is taller than wide.
class UprightPlace : public Component {
public:
    Vector2 lowerAnchor{0.5f, 0.5f}, upperAnchor{0.5f, 0.5f}, position, extraSize{100, 100};  // as in its WidgetRect

    void created() override { update(); }
    void update() override;

private:
    bool isUpright_ = false;
};

}  // namespace game
