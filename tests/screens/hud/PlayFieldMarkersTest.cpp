/*
 * Checks two markers of the play field by letting the scene run for fixed times and reading
 * positions and sizes back. One sits on the targeted enemy and moves on when that enemy dies. The
 * other is a pooled timer that grows, shrinks and must come out of the pool empty.
 */
#include "engine/interface/Image.h"
#include "player/ArmedFlight.h"
#include "screens/hud/EnemyTargetUI.h"
#include "screens/hud/HoverTimer.h"

namespace game {

using PlayFieldMarkers = ArmedFlight;

TEST_F(PlayFieldMarkers, TheTargetMarkerFollowsAnEnemyAndHopsOnWhenThatDies) {
    launch();
    fly();
    const Ref<EnemyController> first = enemyAt({3, 0, 6});
    EnemyInfoController::instance()->activateTargetingSequence();
    const Ref<EnemyController> second = enemyAt({-3, 0, 6});
    scene->frames(2);
    EXPECT_EQ(findComponent<EnemyTargetUI>()->object().position(), first->object().position());

    // The marker is looked up anew at each step: after 0.2 s there is none to be found, after 0.4
    // s one sits on the second enemy.
    first->die();
    scene->seconds(0.2);
    EXPECT_FALSE(findComponent<EnemyTargetUI>());
    scene->seconds(0.2);
    EXPECT_EQ(findComponent<EnemyTargetUI>()->object().position(), second->object().position());
}

TEST_F(PlayFieldMarkers, TheHoverTimerSwellsPastItsSizeAndComesBackEmpty) {
    launch();
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    HoverTimer& timer = *factory->pooledObject("asset_HoverTimer")->component<HoverTimer>();
    const auto size = [&] { return timer.object().localScale().x; };
    // All sizes below relate to this 2: above 2.1 when swollen, below 0.1 when shrunk, then
    // exactly 2 again.
    timer.setScale(Vector3::one * 2);
    timer.SetFill(0.5f);
    timer.ScaleUp();
    scene->seconds(0.27);
    EXPECT_GT(size(), 2.1f);
    timer.ScaleDown();
    scene->seconds(0.25);
    EXPECT_LT(size(), 0.1f);
    scene->seconds(0.2);
    EXPECT_EQ(size(), 2);

    timer.returnSelfToPool();
    EXPECT_EQ(factory->pooledObject("asset_HoverTimer")->component<HoverTimer>()->timerFill->fillAmount, 0);
}

}  // namespace game
