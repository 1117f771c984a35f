#pragma once
#include "engine/core/Component.h"

namespace game {

/// Its ListLayout is a row where the rectangle above is wide enough for that, and else a column.
class RowOrColumn : public Component {
public:
    float rowWidth = 900, columnWidth = 700;

    void panelWillMoveIn() { update(); }
    void update() override;
};

}  // namespace game
