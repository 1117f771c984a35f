#include "devtools/gallery/TappedToy.h"

#include "toolkit/io/net/QZDebug.h"

namespace game {

COMPONENT(TappedToy) { BASE(Tessera::WatchForTaps); }

void TappedToy::Clicked() {
    ++taps;
    object().rotate({0, 90, 0});
    Tessera::QZDebug::Log(object().name + " was tapped", &object());
}

}  // namespace game
