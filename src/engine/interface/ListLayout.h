#pragma once
#include "engine/core/Component.h"
#include "engine/draw/TextLayout.h"

namespace engine {

/// Puts its children in a row or a column, in their order; hidden ones take no room.
class ListLayout : public Component {
public:
    bool vertical = true;
    float left = 0, right = 0, top = 0, bottom = 0;  // free at the edges
    float spacing = 0;
    TextAnchor childAnchor = TextAnchor::upperLeft;  // where they stand when there is room to spare
    bool expandsWidth = true, expandsHeight = false;  // they share the room that is to spare
    bool growsWithChildren = false;  // its own rectangle gets the length of the list

    /// At once, where it cannot wait for the end of the frame.
    void arrange();
};

}  // namespace engine
