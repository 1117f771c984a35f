/*
 * Keeps a gun firing for a set number of seconds, in a routine that counts unpaused frames,
 * repeats a sound and announces the end once. The player's death or a cleared game ends it early
 * through the same switch-off.
 */
#include "player/battery/GunTimer.h"

#include <utility>

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/guns/AutoGun.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(GunTimer) {
    FIELD(gun);
    FIELD(warningTime);
    FIELD(runningSound);
    FIELD(soundInterval);
    MESSAGE(runFor);
}

void GunTimer::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerDidDieNotification", &GunTimer::switchOff);
    server.addObserver(*this, "GameShouldClearNotification", &GunTimer::switchOff);
}

void GunTimer::runFor(float time) {
    // Drops a countdown still going, so a call for 5 s with 3 s left gives 5, not 8.
    stopAll();
    isRunning_ = true;
    gun->activateShooting(true);
    gun->restart();
    run(countDown(time));
}

Routine GunTimer::countDown(float time) {
    bool hasWarned = false;
    for (float untilSound = 0; time > 0;) {
        co_await nextFrame();
        if (GameController::instance()->gameIsPaused) continue;
        time -= Time::delta;
        untilSound -= Time::delta;
        if (untilSound <= 0) {
            SoundController::playSoundEvent(runningSound);
            untilSound = soundInterval;
        }
        if (time <= warningTime && !std::exchange(hasWarned, true)) gun->gunWillPowerdown(time);
    }
    switchOff();
}

void GunTimer::switchOff() {
    stopAll();
    // Notifications may come while nothing runs; the flag lets one run stop the gun only once.
    if (std::exchange(isRunning_, false)) gun->stop();
}

}  // namespace game
