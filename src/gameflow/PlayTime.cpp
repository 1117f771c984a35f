#include "gameflow/PlayTime.h"

#include "gameflow/GameController.h"

namespace game {

Routine secondsOfPlay(float time) {
    for (;;) {
        co_await nextFrame();
        if (GameController::instance()->gameIsPaused) continue;
        time -= Time::delta;
        if (time <= 0) co_return;
    }
}

}  // namespace game
