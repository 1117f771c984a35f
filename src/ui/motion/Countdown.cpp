/*
 * A coroutine rewrites the label about five times a second until the wait ends, then calls `over`
 * if there is one.
 */
#include "ui/motion/Countdown.h"

#include "engine/core/World.h"
#include "store/EconomyController.h"

namespace game {

Routine countDown(Ref<Label> label, std::chrono::seconds wait, std::function<void()> over) {
    const double end = Time::now + double(wait.count());
    do {
        // The extra millisecond keeps a rest of 9.9999 from being cut to 9.
        label->text =
            EconomyController::timeToSimpleString(std::chrono::seconds(std::int64_t(end - Time::now + 0.001)));
        co_await seconds(0.2);
    } while (Time::now < end);
    if (over) over();
}

}  // namespace game
