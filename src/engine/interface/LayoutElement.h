#pragma once
#include "engine/core/Component.h"

namespace engine {

/// What a widget wants of the list that it stands in. Without it, texts want the room they need and all else keeps its
/// size.
class LayoutElement : public Component {
public:
    float minWidth = -1, minHeight = -1;              // below 0 there is no such wish
    float preferredWidth = -1, preferredHeight = -1;  // if there is room for it
    float widthShare = -1, heightShare = -1;          // of the room to spare; below 0 it is as the list has it
    bool ignoresLayout = false;                       // stays where it is and takes no room
};

}  // namespace engine
