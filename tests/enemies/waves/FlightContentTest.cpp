/*
 * Tries the real content and the examples of its readme. One test loads the readme's text as
 * content, plays the wave it defines and looks for the enemy and its bullets; another compares the
 * readme with the registered mover types. The others match waves with landscapes and hit one enemy
 * to see its spinner change. Files are found by relative paths, so the tests have to run from the
 * project's root.
 */
#include <algorithm>
#include <filesystem>

#include "ReadmeExample.h"
#include "config/CommandDispatch.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/looks/EnemyHitBoxSpinner.h"
#include "enemies/movers/Movement.h"
#include "enemies/waves/WaveDefinition.h"
#include "engine/data/Files.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/ArmedFlight.h"
#include "player/bullets/Bullet.h"
#include "world/effects/VJSpinner.h"
#include "world/terrain/TerrainMachine.h"

namespace game {
namespace {

using FlightContent = ArmedFlight;

// Gives the example names of its own, so that finding them later proves the readme's text was
// used: "many_moths" becomes "many_examples".
std::string example(const std::string& beginning) {
    return replaced(replaced(readmeExample(beginning), "enemy_bot_moth", "enemy_bot_example"), "moths", "examples");
}

TEST_F(FlightContent, TheExamplesOfTheReadmeFlyAndFire) {
    launch();
    scene->content(example("blueprint enemy_bot_moth") + example("WaveDefinition moths") +
                   example("MissionDefinition"));
    ObjectFactory::instance()->bootstrap();
    CommandDispatch::splitAndExecute(example("enemyConfig"));
    takeOff();
    // Stops what the playlist is playing, so that the example wave is played by itself.
    game->playlist->stopAll();
    EXPECT_EQ(Assets::current().get<MissionDefinition>("many_examples")->waveGroups.size(), 3u);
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

TEST(ReadmeOfTheContent, KnowsEveryMoverWithItsFields) {
    TestScene scene;
    const std::string readme = files::read("content/README.md").value();
    for (const TypeInfo* type : TypeInfo::all()) {
        const std::string name(type->name), file = "/" + name + ".h";
        const bool isForEnemies =
            std::filesystem::exists("src/enemies/movers" + file) || std::filesystem::exists("src/enemies/zones" + file);
        // A type without a create function cannot be made from content, so the readme need not
        // name it.
        if (!isForEnemies || !type->is(TypeOf<Movement>::info) || !type->create) continue;
        EXPECT_TRUE(name == "Movement" || readme.find("`" + name + "`") != readme.npos) << name;
        // Fields that Movement itself has are excused for each mover. Only the opening backtick is
        // searched for, so a field written with a value after it is found too, but so is a longer
        // name with the same beginning.
        for (const FieldRow& field : type->fields)
            EXPECT_TRUE(TypeOf<Movement>::info.field(field.name) ||
                        readme.find("`" + std::string(field.name)) != readme.npos)
                << name << " " << field.name;
    }
}

TEST_F(FlightContent, EveryWaveFindsEnemiesOverEveryLandscape) {
    launch();
    for (const std::string& landscape : LootDropTableController::instance().allLootInTable("all_terrain_tags_table")) {
        game->terrain->currentTerrainTag = landscape;
        for (const Ref<WaveDefinition>& wave : game->playlist->allWaves()) {
            // Waves that do not choose by tags do not depend on this lookup.
            if (wave->enemyFilter != MultiListType::tags) continue;
            // The extra tag goes into a copy, because the same definition is used again for the
            // next landscape.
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
    // The sign is only the direction of the spin, so the sizes are compared.
    EXPECT_GT(std::abs(spinner.speed), std::abs(before));
}

}  // namespace
}  // namespace game
