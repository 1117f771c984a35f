#pragma once
#include "engine/core/Component.h"

namespace engine {

/// What a widget wants of the list that it stands in. Without it, it wants the size it has.
class LayoutElement : public Component {
public:
    float minWidth = -1, minHeight = -1;              // below 0 there is no such wish
    float preferredWidth = -1, preferredHeight = -1;
    bool ignoresLayout = false;                       // stays where it is and takes no room
};

}  // namespace engine
