/*
 * Sets a card's height each frame from the content of its list, capped by the room there is.
 */
#include "ui/layout/FitToList.h"

#include <algorithm>

#include "engine/interface/ScrollBar.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(FitToList) {
    FIELD(list);
    FIELD(greatestHeight);
}

void FitToList::lateUpdate() {
    WidgetRect& card = *object().component<WidgetRect>();
    // Keeps what surrounds the viewport: content 900, card 500 and viewport 400 want 1000.
    const float wanted = list->content->height() + card.height() - list->viewport()->height();
    const float room = std::min(greatestHeight, card.above()->height());
    card.setHeight(std::min(wanted, room));
    if (list->bar) list->bar->object().setActive(wanted > room);
}

}  // namespace game
