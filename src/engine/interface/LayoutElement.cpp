/*
 * Registers the wishes that ListLayout reads from its children before it measures them.
 */
#include "engine/interface/LayoutElement.h"

namespace engine {

COMPONENT(LayoutElement) {
    FIELD(minWidth);
    FIELD(minHeight);
    FIELD(preferredWidth);
    FIELD(preferredHeight);
    FIELD(widthShare);
    FIELD(heightShare);
    FIELD(ignoresLayout);
}

}  // namespace engine
