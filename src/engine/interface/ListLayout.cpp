/*
 * Measures the children of an object along one direction and then places them one after the other.
 * arrange() calls wantedLength(), which has findItems() fill items_ afresh, then divides the spare
 * or lacking room and hands each item to place(). A list inside a list of the same direction is
 * measured through the same wantedLength(), so lengths come up from the innermost list. The items
 * are plain pointers to the children's rectangles and are gathered anew for every measurement.
 */
#include "engine/interface/ListLayout.h"

#include <algorithm>

#include "engine/interface/Label.h"
#include "engine/interface/LayoutElement.h"
#include "engine/interface/WidgetRect.h"

namespace engine {

COMPONENT(ListLayout) {
    FIELD(vertical);
    FIELD(left);
    FIELD(right);
    FIELD(top);
    FIELD(bottom);
    FIELD(spacing);
    FIELD(childAnchor);
    FIELD(expandsWidth);
    FIELD(expandsHeight);
    FIELD(growsWithChildren);
}

void ListLayout::findItems(const WidgetRect& own) {
    items_.clear();
    for (SceneObject* child : object().children()) {
        const Ref<WidgetRect> rect = child->component<WidgetRect>();
        const Ref<LayoutElement> wish = child->component<LayoutElement>();
        if (!child->activeSelf() || !rect || (wish && wish->ignoresLayout)) continue;

        if (vertical && expandsWidth)
            rect->setWidth(own.width() - left - right);  // on which the height of texts depends
        Item item{rect, -1, -1, -1, true};
        if (wish) {
            item.least = vertical ? wish->minHeight : wish->minWidth;
            item.wanted = vertical ? wish->preferredHeight : wish->preferredWidth;
            item.share = vertical ? wish->heightShare : wish->widthShare;
        }
        // Without a wish the length comes from the first that applies: a growing list of the same
        // direction, a label with a fixed letter size, the least length if it's to stretch, or
        // else the present size. A list of the other direction falls through to the later cases.
        if (item.wanted < 0) {
            const Ref<ListLayout> list = child->component<ListLayout>();
            const Ref<Label> label = child->component<Label>();
            if (list && list->growsWithChildren && list->vertical == vertical)
                item.wanted = list->wantedLength();
            else if (label && !label->bestFit)
                item.wanted = vertical ? label->preferredHeight() : label->preferredWidth();
            else if (item.least >= 0 || item.share > 0)
                item.wanted = std::max(0.0f, item.least);
            else
                item.wanted = vertical ? rect->height() : rect->width(), item.stretches = false;
        }
        // An item that doesn't stretch has its wanted length as its least, so it gives up nothing
        // when room is short.
        item.least = item.least < 0 ? (item.stretches ? 0 : item.wanted) : item.least;
        item.wanted = std::max(item.wanted, item.least);
        // An explicit share of 0 stays 0; only a negative one takes the list's own setting.
        if (item.share < 0) item.share = (vertical ? expandsHeight : expandsWidth) ? 1 : 0;
        items_.push_back(item);
    }
}

float ListLayout::wantedLength() {
    findItems(*object().component<WidgetRect>());
    float length = vertical ? top + bottom : left + right;
    for (const Item& item : items_) length += item.wanted;
    // Three items have two gaps. The count becomes an int before 1 is taken off, as an unsigned 0
    // would wrap round to a huge number.
    return length + spacing * float(std::max<int>(0, int(items_.size()) - 1));
}

void ListLayout::arrange() {
    const Ref<WidgetRect> own = object().component<WidgetRect>();
    if (!own) return;
    const float length = wantedLength();
    if (growsWithChildren) vertical ? own->setHeight(length) : own->setWidth(length);

    float least = 0, wanted = 0, shares = 0;
    for (const Item& item : items_) least += item.least, wanted += item.wanted, shares += item.share;
    // Negative when room is short. Two items with least 10 and wanted 50 in a room of 60 give
    // spare -40, so kept is 1 - 40 / 80 = 0.5 and each gets 10 + 40 * 0.5 = 30.
    const float spare = (vertical ? own->height() : own->width()) - length;
    // Too little room takes from all what they can do without.
    const float kept = spare < 0 && wanted > least ? clamp01(1 + spare / (wanted - least)) : 1;
    const int row = int(childAnchor) / 3, column = int(childAnchor) % 3;
    float from = vertical ? top : left;
    // If no item takes a share, the whole list moves instead: by nothing, half or all of the spare
    // room for row or column 0, 1 or 2.
    if (spare > 0 && shares == 0) from += spare * float(vertical ? row : column) / 2;
    for (const Item& item : items_) {
        // Spare room goes by share: 30 units over shares of 1 and 2 become 10 and 20.
        const float room = item.least + (item.wanted - item.least) * kept +
                           (spare > 0 && shares > 0 ? spare * item.share / shares : 0);
        place(item, *own, from, room);
        from += room + spacing;
    }
}

/// `from` counts from the top or the left.
void ListLayout::place(const Item& item, const WidgetRect& own, float from, float room) const {
    const Vector2 size = own.size();
    const float across = vertical ? size.x - left - right : size.y - top - bottom;
    const bool fills = vertical ? expandsWidth : expandsHeight;
    const float length = item.stretches ? room : vertical ? item.rect->height() : item.rect->width();
    const float breadth = fills ? across : vertical ? item.rect->width() : item.rect->height();
    const int row = int(childAnchor) / 3, column = int(childAnchor) % 3;
    // An item that keeps its size can still be given more room than it fills; the anchor decides
    // where in that room it stands.
    from += (room - length) * float(vertical ? row : column) / 2;
    const float beside = (across - breadth) * float(vertical ? column : row) / 2;
    // Rectangles count y from the bottom, `from` counts from the top: in a height of 100, an item
    // of length 20 at 10 gets y = 70.
    if (vertical)
        item.rect->place({left + beside, size.y - from - length, breadth, length});
    else
        item.rect->place({from, size.y - top - beside - breadth, length, breadth});
}

}  // namespace engine
