/*
 * Plays the mission of each boss in the loot table within the whole game and counts how often the
 * picture flashes while he is hit and while he dies. After one launch, meet() starts a mission and
 * waits for its boss, then watch() steps the scene frame by frame and shows each picture to a
 * FlashCounter. The two watches of a boss must keep their order, since the second kills him.
 */
#include "config/LootDropTableController.h"
#include "devtools/checks/FlashCounter.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "engine/draw/Drawing.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/PlaylistController.h"
#include "ui/WholeGame.h"

namespace game {

/// What people with photosensitive epilepsy see of the bosses on an upright screen, which they fill.
class BossFlashes : public WholeGame {
protected:
    Ref<EnemyController> meet(const std::string& mission) {
        Assets::current().get<MissionDefinition>(mission)->playMission(*game->playlist, [] {});
        scene->seconds(5.5);  // for his name, and until he has come
        for (const Ref<EnemyController>& enemy : EnemyInfoController::instance()->currentlyActiveEnemies())
            if (enemy->isBoss) return enemy;
        return nullptr;
    }
    /// The most flashes within a second.
    int watch(float time, const std::function<void(int frame)>& happens) {
        Drawing::current().drawsUnseen = true;
        FlashCounter counter;
        int most = 0;
        for (int frame = 0; frame < int(time * 60); ++frame) {
            happens(frame);
            scene->frames();
            // One counter lives through the whole watch, so the result is its worst moment and not
            // its last.
            most = std::max(most, counter.look(Drawing::current().picture()).flashes);
        }
        Drawing::current().drawsUnseen = false;
        return most;
    }
};

TEST_F(BossFlashes, AreFewHoweverOftenOneIsHitAndWhenHeDies) {
    launch();
    GameController::delayStartingPlaylist = true;
    takeOff();
    game->player->godMode = true;
    Screen::open(Screen::Kind::picture, 108, 192);
    for (const std::string& mission : LootDropTableController::instance().allLootInTable("boss_spawn_table")) {
        SCOPED_TRACE(mission);
        const Ref<EnemyController> boss = meet(mission);
        ASSERT_TRUE(boss);
        const int hits = watch(0.7f, [&](int frame) {
            // At 60 frames a second every fifth makes 12 hits a second; in 0.7 seconds that is
            // nine hits of 0.1, or 0.9 in all.
            if (frame % 5 == 0) boss->takeDamage(0.1f);
        });
        EXPECT_LE(hits, FlashCounter::kBearable) << "while he is hit 12 times a second";
        const int death = watch(1.7f, [&](int frame) {
            if (frame == 0) boss->die();
        });
        EXPECT_LE(death, FlashCounter::kBearable) << "while he dies";
        scene->seconds(2);
    }
}

}  // namespace game
