#include "devtools/gallery/ShowsGuides.h"

#include "foundation/debug/Gizmos.h"

namespace game {

COMPONENT(ShowsGuides) { FIELD(selected); }

void ShowsGuides::update() {
    Gizmos::current().show(true);
    Gizmos::current().selected = selected;
}

void ShowsGuides::disabled() { Gizmos::current().showAsUsual(); }

}  // namespace game
