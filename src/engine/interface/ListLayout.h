#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/text/TextAnchor.h"

namespace engine {

class WidgetRect;

/// Puts its children in a row or a column, in their order; hidden ones take no room. They take the width of a column or
/// the height of a row, and along it what they want: see LayoutElement.
class ListLayout : public Component {
public:
    bool vertical = true;
    float left = 0, right = 0, top = 0, bottom = 0;  // free at the edges
    float spacing = 0;
    TextAnchor childAnchor = TextAnchor::upperLeft;   // where they stand when there is room to spare
    bool expandsWidth = true, expandsHeight = false;  // they share the room that is to spare
    bool growsWithChildren = false;                   // its own rectangle gets the length of the list

    /// In each frame before it is painted; call it where that is too late.
    void arrange();

private:
    struct Item {
        WidgetRect* rect;
        float least, wanted, share;  // along the list
        bool stretches;              // else it stands in its place with the size it has
    };
    void findItems(const WidgetRect& own);
    /// What it would take in a list above.
    float wantedLength();
    void place(const Item& item, const WidgetRect& own, float from, float room) const;

    std::vector<Item> items_;
};

}  // namespace engine
