/*
 * Fits a card to its list each frame and keeps it clear of the back button.
 */
#include "ui/lists/FitToList.h"

#include <algorithm>

#include "engine/interface/ScrollBar.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(FitToList) {
    FIELD(list);
    FIELD(backButton);
}

void FitToList::lateUpdate() {
    WidgetRect& card = *object().component<WidgetRect>();
    const WidgetRect& above = *card.above();
    // A card 700 wide needs 948 to have 124 free on both sides.
    const float taken = above.width() < card.width() + 2 * backButton.x ? backButton.y : 0;
    const float wanted = list->content->height() + card.height() - list->viewport()->height();
    const float room = above.height() - taken, height = std::min(wanted, room);
    card.setHeight(height);
    // Above 1000 with 113 taken, a card of 887 goes to -56.5, while one of 600 stays at 0.
    card.position.y = std::min(0.0f, (above.height() - height) / 2 - taken);
    if (list->bar) list->bar->object().setActive(wanted > room);
}

}  // namespace game
