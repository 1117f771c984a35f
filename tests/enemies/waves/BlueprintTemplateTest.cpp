/*
 * Spawns one enemy whose blueprint holds two nested templates and checks that both are filled in,
 * one with another enemy and one with a pickup.
 */
#include "enemies/waves/BlueprintTemplate.h"

#include "enemies/EnemyScene.h"
#include "player/pickups/Powerup.h"

namespace game {
namespace {

using BlueprintTemplateTest = EnemyScene;

TEST_F(BlueprintTemplateTest, AnEnemyBringsAlongWhatItsTemplatesNameBeItAnEnemyOrAPresent) {
    kinds(R"(
blueprint Present
    Powerup
blueprint Convoy @Fly
    object Escort
        position 2 0 0
        BlueprintTemplate
            blueprintKey wasp
    object Towed
        position 0 0 -2
        BlueprintTemplate
            blueprintKey present
)");
    enemy("convoy", {0, 1, 5});
    const Ref<EnemyController> escort = game->enemyContainer->componentsBelow<EnemyController>().back();
    EXPECT_EQ(escort->enemyID, "wasp");
    EXPECT_EQ(escort->health, 5);
    const Ref<Powerup> present = game->enemyContainer->componentBelow<Powerup>();
    ASSERT_TRUE(present);
    // The convoy is at z 5 and the local offset is -2, yet the present is at 5 + 2 = 7: parts turn
    // with their enemy.
    EXPECT_LT(distance(present->object().position(), {0, 1, 7}), 0.01f);
}

}  // namespace
}  // namespace game
