/*
 * Starts the autoplayer after a spell without input and stops it when a visitor acts. startUp
 * opens the gate with bootstrapped, update compares the clock with nextStartTime, and both forms
 * of Stop push that time back. These values are static, so Stop can be called without holding the
 * node.
 */
#include "devtools/autoplay/AttractMode.h"

#include <algorithm>
#include <string>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "devtools/autoplay/GameAutoplayer.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(AttractMode) {
    FIELD(autoPlayer);
    FIELD(fitoutScreenWaitTime);
    FIELD(noInputWaitTime);
    MESSAGE(bootstrap);
}

void AttractMode::bootstrap() {
    AnimationHelper::playAfterDelay(GameController::instance(), 2, [self = Ref(*this)] { self->startUp(); });
}

void AttractMode::startUp() {
    ZDebug::Log("kio mode in env? ", trueOrFalse(EnvironmentController::boolForKey("iskiodemo")));
    // Outside KioMode bootstrapped stays false, which turns both forms of Stop into no-ops.
    if (!ConfigurationController::KioMode()) return object().setActive(false);
    bootstrapped = true;
    for (const char* occasion : {"ShowFitoutDidCompleteNotification", "GameShouldLoadNotification"})
        NotificationServer::instance().addObserver(&object(), occasion, [this] { Stop(fitoutScreenWaitTime); });
}

void AttractMode::update() {
    if (!*bootstrapped) {
        // Moves along with the clock until startUp is through, so the first wait counts from then:
        // ready at 12 with a wait of 5 means no start before 17.
        nextStartTime = Time::now + double(fitoutScreenWaitTime);
    } else if (Time::now > *nextStartTime && !started()) {
        // Set before the delay, else each update during that half second would schedule another
        // start.
        started_ = true;
        AnimationHelper::playAfterDelay(this, 0.5f, [this] { autoPlayer->startAutoplayerForAttractMode(); });
    }
}

void AttractMode::Stop() {
    if (*bootstrapped) Stop(instance()->noInputWaitTime);
}

void AttractMode::Stop(float seconds) {
    if (!*bootstrapped) return;
    // A shorter wait cannot cut a longer one: with 20 pending, Stop(5) at 12 gives 17 and 20
    // stays.
    nextStartTime = std::max(*nextStartTime, Time::now + double(seconds));
    started_ = false;
    AttractMode& mode = *instance();
    // Also cancels a start that is still waiting out its half second.
    mode.stopAll();
    // Without this test each touch of a visitor would clear the shield and lift the finger, even
    // with no autoplayer at work.
    if (mode.autoPlayer->object().isActive()) mode.autoPlayer->stopAutoplayerForAttractMode();
}

}  // namespace game
