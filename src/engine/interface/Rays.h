#pragma once
#include "engine/interface/Graphic.h"

namespace engine {

/// Soft rays from the middle of its rectangle, which fade on their way to its edges. Much cheaper than a picture of
/// them.
class Rays : public Graphic {
public:
    int count = 12;

    void paint(const WidgetPaint& paint) override;
};

}  // namespace engine
