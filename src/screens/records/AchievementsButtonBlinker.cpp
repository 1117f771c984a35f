/*
 * Shows the number of unclaimed rewards on a button and runs its picture through the sprites while
 * the panel is in. Moving out stops that routine and puts the first sprite back.
 */
#include "screens/records/AchievementsButtonBlinker.h"

#include <string>

#include "progression/achievements/AchievementController.h"

namespace game {

COMPONENT(AchievementsButtonBlinker) {
    FIELD(theButtonImage);
    FIELD(sprites);
    FIELD(fps);
    FIELD(badge);
    FIELD(badgeCount);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelDidMoveOut);
}

void AchievementsButtonBlinker::panelDidMoveIn() {
    const Ref<AchievementController> achievements = findComponent<AchievementController>();
    const int waiting = achievements && !sprites.empty() ? achievements->numberOfUnclaimedRewards() : 0;
    if (waiting == 0) return;
    badge->setActive(true);
    badgeCount->text = std::to_string(waiting);
    // Two routines would write the same picture if the panel moved in twice without moving out.
    stopAll();
    run(blink());
}

void AchievementsButtonBlinker::panelDidMoveOut() {
    stopAll();
    badge->setActive(false);
    if (!sprites.empty()) theButtonImage->picture = sprites.front();
}

Routine AchievementsButtonBlinker::blink() {
    // At 3 fps a picture stays for a third of a second. With fps at zero or below the loop ends
    // before it can divide by it.
    for (std::size_t frame = 0; fps > 0; ++frame) {
        theButtonImage->picture = sprites[frame % sprites.size()];
        co_await seconds(1 / fps);
    }
}

}  // namespace game
