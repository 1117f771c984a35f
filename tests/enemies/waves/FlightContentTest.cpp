#include <algorithm>

#include "ReadmeExample.h"
#include "config/CommandDispatch.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/looks/EnemyHitBoxSpinner.h"
#include "enemies/waves/WaveDefinition.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/ArmedFlight.h"
#include "player/bullets/Bullet.h"
#include "world/effects/VJSpinner.h"
#include "world/terrain/TerrainMachine.h"

namespace game {
namespace {

using FlightContent = ArmedFlight;

std::string example(const std::string& beginning) {
    return replaced(replaced(readmeExample(beginning), "enemy_bot_moth", "enemy_bot_example"), "moths", "examples");
}

TEST_F(FlightContent, TheExamplesOfTheReadmeFlyAndFire) {
    launch();
    scene->content(example("blueprint enemy_bot_moth") + example("WaveDefinition moths"));
    ObjectFactory::instance()->bootstrap();
    CommandDispatch::splitAndExecute(example("enemyConfig"));
    takeOff();
    game->playlist->stopAll();
    Assets::current().get<WaveDefinition>("examples")->play(*game->playlist, [] {});
    game->player->object().setActive(false);  // or it would shoot them first
    scene->seconds(5);                        // time is slow while no finger is down

    const auto isExample = [](const EnemyController* each) {
        return each->enemyID == "enemy_bot_example" && each->maxhealth == 3;
    };
    EXPECT_TRUE(std::ranges::any_of(scene->world.findAll<EnemyController>(), isExample));
    const auto isTheirs = [](const Bullet* each) { return each->firedBy == "enemy_bot_example"; };
    EXPECT_TRUE(std::ranges::any_of(scene->world.findAll<Bullet>(), isTheirs));
}

TEST_F(FlightContent, EveryWaveFindsEnemiesOverEveryLandscape) {
    launch();
    for (const std::string& landscape : LootDropTableController::instance().allLootInTable("all_terrain_tags_table")) {
        game->terrain->currentTerrainTag = landscape;
        for (const Ref<WaveDefinition>& wave : game->playlist->allWaves()) {
            if (wave->enemyFilter != MultiListType::tags) continue;
            std::vector<std::string> tags = wave->enemyTags;
            tags.push_back("bot");
            const std::vector<std::string> ids = EnemyInfoController::instance()->allEnemyIDsThatMatchTags(tags);
            EXPECT_FALSE(ids.empty()) << wave->name << " over " << landscape;
            for (const std::string& id : ids) EXPECT_TRUE(Assets::current().blueprint(id)) << id;
        }
    }
}

TEST_F(FlightContent, ATyreSpinsFasterWithEachHit) {
    launch();
    fly();
    const Ref<EnemyController> tyre = enemyAt({0, 0, 3}, "enemy_bot_tyre");
    const VJSpinner& spinner = *tyre->object().component<EnemyHitBoxSpinner>()->spinner;
    const float before = spinner.speed;
    tyre->takeDamage(1);
    EXPECT_GT(std::abs(spinner.speed), std::abs(before));
}

}  // namespace
}  // namespace game
