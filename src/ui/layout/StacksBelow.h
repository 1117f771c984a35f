#pragma once
#include <vector>

#include "engine/interface/WidgetRect.h"

namespace game {

/// Its widget moves down while any of some others shows in its place, and back up once none is in between. When it
/// comes it is there at once.
class StacksBelow : public Component {
public:
    std::vector<Ref<WidgetRect>> others;  // the upper ones first
    float gap = 8;                        // units

    void enabled() override { hasJustCome_ = true; }
    void update() override;

private:
    bool hasJustCome_ = false;
    float moved_ = 0;  // units down
};

}  // namespace game
