/*
 * Chooses row or column anew each frame from the width above: at 800, below 900, it is a column
 * 700 wide.
 */
#include "ui/layout/RowOrColumn.h"

#include "engine/interface/ListLayout.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(RowOrColumn) {
    FIELD(rowWidth);
    FIELD(columnWidth);
    MESSAGE(panelWillMoveIn);
}

void RowOrColumn::update() {
    WidgetRect& own = *object().component<WidgetRect>();
    ListLayout& list = *object().component<ListLayout>();
    list.vertical = own.above()->width() < rowWidth;
    own.setWidth(list.vertical ? columnWidth : rowWidth);
    // Comes last, after direction and width are set.
    list.arrange();
}

}  // namespace game
