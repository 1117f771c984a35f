#include "devtools/autoplay/GameAutoplayer.h"

#include "config/CommandDispatch.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(GameAutoplayer) {}

void GameAutoplayer::startAutoplayer() {
    ZDebug::LogGreen("[AUTOPLAYER] Starting Autoplayer ");
    CommandDispatch::run("autoplayConfig");
    object().setActive(true);
}

}  // namespace game
