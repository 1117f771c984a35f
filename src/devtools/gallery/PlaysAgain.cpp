#include "devtools/gallery/PlaysAgain.h"

namespace game {

COMPONENT(PlaysAgain) { FIELD(interval); }

Routine PlaysAgain::play() {
    for (;; co_await seconds(interval))
        for (SceneObject* effect : object().children()) effect->send("play");
}

}  // namespace game
