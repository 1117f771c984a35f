/*
 * Sends single kinds of the game's own enemies into the running game and checks what makes each
 * one special. SetUp() launches, takes off and then silences whatever else would add enemies or
 * pickups, so that the counts of enemies, coins and shots belong to the test. send() spawns an
 * enemy at the top of the screen, and the tests then hit it, cull it, move it or wait. Enemies are
 * used again after they are gone, so several tests send the same kind twice to see that a new life
 * starts afresh.
 */
#include <algorithm>
#include <cmath>
#include <set>

#include "enemies/EnemyInfoController.h"
#include "enemies/movers/Movement.h"
#include "enemies/variants/EnemyFleetController.h"
#include "enemies/variants/RandomInvader.h"
#include "enemies/variants/TetronimoController.h"
#include "enemies/waves/EnemySpawnPoint.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/NotificationServer.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/bullets/Bullet.h"
#include "player/pickups/PowerupAutoDropper.h"
#include "player/pickups/PowerupCoin.h"
#include "ui/WholeGame.h"
#include "world/cameras/DeathCameraController.h"

namespace game {
namespace {

/// The game's own enemies, one at a time, in an empty sky.
struct EnemyVariants : WholeGame {
    void SetUp() override {
        launch();
        takeOff();
        // The order matters: first the sources of new enemies and pickups stop, then those already
        // there are removed. The player is switched off too, and a test that needs him has to
        // switch him on.
        game->playlist->stopAll();
        game->playlist->autoDropper->stopAll();
        EnemyInfoController::instance()->killAllActiveEnemies();
        game->player->object().setActive(false);
    }
    EnemyController& send(const std::string& id) {
        return *game->playlist->enemySpawnPointWithKey("point_top")->spawnEnemy(id, 0)->component<EnemyController>();
    }
    static int alive() { return EnemyInfoController::instance()->activeEnemyCount(); }
    int coins() { return int(scene->world.findAll<PowerupCoin>().size()); }
    int shotsOfEnemies() {
        return int(std::ranges::count_if(scene->world.findAll<Bullet>(), [this](const Bullet* each) {
            // Bullets of both sides are of the same type, so the layer tells them apart.
            return each->object().layer() == scene->world.layers.number("enemyBullets");
        }));
    }
};

TEST_F(EnemyVariants, AFleetLeavesNobodyBehindAndComesBackWhole) {
    auto& first = static_cast<EnemyFleetController&>(send("enemy_bot_serpent"));
    const int members = int(first.fleet.size());
    // Taken before the first step, as the place to which this member must return in its second
    // life.
    const Vector3 start = first.fleet[1]->object().position();
    EXPECT_EQ(alive(), members);
    first.object().send("setSpeed", 6.0f);
    scene->seconds(1);
    first.fleet[1]->takeDamage(100);
    EXPECT_EQ(alive(), members - 1);
    scene->seconds(5);
    EXPECT_FALSE(first.object().isActive());
    EXPECT_EQ(alive(), 0);

    // The same object comes back. The member shot down in its first life has to count again, be at
    // its old place and, a little later, be visible.
    ASSERT_EQ(&send("enemy_bot_serpent"), &first);
    EXPECT_EQ(alive(), members);
    scene->frames();
    EXPECT_NEAR(first.fleet[1]->object().position().z, start.z, 0.3f);
    scene->seconds(1.5);
    for (const Ref<EnemyController>& member : first.fleet) EXPECT_TRUE(member->geometry->isActive());
}

TEST_F(EnemyVariants, TheRareOneLosesACoinForEachBurstOfHitsInEveryLife) {
    EnemyController& piggy = send("enemy_rare_piggy");
    // Five hits three frames apart, 0.05 seconds, are one burst and cost one coin. After the
    // longer gap below, a hit starts a new burst.
    for (int hit = 0; hit < 5; ++hit, scene->frames(3)) piggy.takeDamage(1);
    EXPECT_EQ(coins(), 1);
    scene->seconds(0.2);
    piggy.takeDamage(1);
    EXPECT_EQ(coins(), 2);
    piggy.cull();
    // This hit follows the last one with no frame between, yet it costs a coin, so the burst of
    // the earlier life is forgotten.
    send("enemy_rare_piggy").takeDamage(1);
    EXPECT_EQ(coins(), 3);
}

TEST_F(EnemyVariants, BlockShapesAreMirroredAndDiffer) {
    std::set<std::string> shapes;
    for (int life = 0; life < 5; ++life) {
        EnemyController& glitch = send("enemy_bot_glitch");
        std::string shape;
        for (const SceneObject* block : glitch.object().component<RandomInvader>()->blockParent->children())
            shape += block->activeSelf() ? '#' : '.';
        // Blocks lie in rows of five, and the index is mirrored within its row: block 6 is
        // compared with 6 - 1 + 4 - 1 = 8, and block 7 with itself.
        for (std::size_t i = 0; i < shape.size(); ++i) EXPECT_EQ(shape[i], shape[i - i % 5 + 4 - i % 5]) << shape;
        shapes.insert(shape);
        glitch.cull();
    }
    EXPECT_GT(shapes.size(), 1u);
}

TEST_F(EnemyVariants, BricksKeepOneFaceUprightAndFireWhenTheyDie) {
    EnemyController& enemy = send("enemy_bot_bricks");
    const Ref<TetronimoController> bricks = enemy.object().component<TetronimoController>();
    std::set<long> tilts;
    for (int look = 0; look < 5; ++look) {
        scene->seconds(0.7);
        // For quarter turns this is 1 when upright, 0 on either side and -1 upside down, so four
        // positions give the three values expected below.
        tilts.insert(std::lround(bricks->geometry->right().x));
        const std::vector<MeshRenderer*> seen = bricks->geometry->componentsBelow<MeshRenderer>();
        ASSERT_EQ(seen.size(), 2u);
        // The second mesh has to stay upright however the bricks around it are turned.
        EXPECT_NEAR(seen[1]->object().right().x, 1, 0.01f);
    }
    EXPECT_EQ(tilts.size(), 3u);
    enemy.takeDamage(100);
    EXPECT_EQ(shotsOfEnemies(), 4);
}

TEST_F(EnemyVariants, ThePhotoShowsWhoeverFiredAlsoWithItsLastShots) {
    const Ref<DeathCameraController> photographer = findComponent<DeathCameraController>();
    for (const std::string& id : EnemyInfoController::instance()->allEnemyIDs()) {
        SCOPED_TRACE(id);
        game->player->killedByEnemyID = id;
        photographer->prepareShot();
        EXPECT_FALSE(photographer->enemyPosition->children().empty());
        // Bosses are checked for their photo alone; the last shots are for the others.
        if (EnemyInfoController::instance()->infoForEnemy(id)->isBoss) continue;
        for (EnemyController* each : send(id).object().componentsBelow<EnemyController>())
            if (!dynamic_cast<EnemyFleetController*>(each)) each->die();
        for (const Bullet* shot : scene->world.findAll<Bullet>()) {
            const bool isTheirs = shot->object().layer() == scene->world.layers.number("enemyBullets");
            // Bullets on other layers pass. Those of enemies must carry the id that was sent, even
            // when a member of a fleet fired them.
            EXPECT_TRUE(!isTheirs || shot->firedBy == id) << shot->object().name << " of " << shot->firedBy;
        }
        // Clears the sky, or the shots of this enemy would be held against the next id.
        post("GameShouldClearNotification");
        scene->frames();
    }
}

TEST_F(EnemyVariants, ASatelliteBringsDownThePlaneWithItsBeamAndFliesOn) {
    game->player->object().setActive(true);
    EnemyController& satellite = send("enemy_bot_satellite");
    satellite.object().setPosition(game->player->object().position() + Vector3::forward * 6);
    // The satellite was moved by hand, so its mover is restarted there. It is then held still, six
    // units ahead of the player.
    satellite.mover->restart();
    satellite.object().send("setSpeed", 0.0f);
    satellite.object().send("startEnemyGuns", 1.0f);
    // Looks twice a second and gives up after five, so the test need not know when the beam
    // strikes.
    for (int wait = 0; wait < 10 && !game->player->isDead; ++wait) scene->seconds(0.5);
    EXPECT_TRUE(game->player->isDead);
    EXPECT_EQ(game->player->killedByEnemyID, "enemy_bot_satellite");
    EXPECT_FALSE(satellite.killed);
}

TEST_F(EnemyVariants, EveryChestSetsDownItsCoins) {
    for (const int expected : {6, 12}) {
        send("enemy_bot_chest").takeDamage(100);
        scene->frames(3);
        // The coins of the first chest still lie there, so six from each make 6 and then 12. The
        // ring that held them must be gone.
        EXPECT_EQ(coins(), expected);
        EXPECT_FALSE(scene->world.find("Pickups/coin_ring"));
    }
}

TEST_F(EnemyVariants, AMagicMissileLeavesACritterThatMakesOff) {
    EnemyController& kite = send("enemy_bot_kite");
    scene->seconds(1.5);
    const float x = kite.object().position().x;
    SceneObject& missile = instantiate(*Assets::current().blueprint("player_bullet"));
    // An ordinary bullet becomes the magic one by its tag alone, and placed on the kite it hits at
    // once.
    missile.tag = "BrivaneMagicMissile";
    missile.setPosition(kite.object().position());
    scene->seconds(1.2);
    const Ref<SceneObject> critter = scene->world.find("critter");
    ASSERT_TRUE(critter && critter->isActive());
    // The kite's x was taken before the hit, so the critter must have run more than one unit to
    // the side within 1.2 seconds. After as long again it is gone.
    EXPECT_GT(std::fabs(critter->position().x - x), 1);
    scene->seconds(1.2);
    EXPECT_FALSE(critter->isActive());
}

TEST_F(EnemyVariants, HealersMendOthers) {
    for (const char* healer : {"enemy_bot_medic", "enemy_bot_spanner"}) {
        SCOPED_TRACE(healer);
        EnemyController &barge = send("enemy_bot_barge"), &helper = send(healer);
        // Both are placed at the same height, six units apart, and held still, so neither leaves
        // the screen during the wait.
        for (const auto& [enemy, x] : {std::pair{&barge, 3.0f}, std::pair{&helper, -3.0f}}) {
            enemy->object().setPosition({x, 1, 5});
            enemy->mover->restart();
            enemy->object().send("setSpeed", 0.0f);
        }
        barge.health = 1;
        helper.object().send("startEnemyGuns", 4.0f);
        // Ends as soon as the barge has gained health, and after 15 seconds at the latest.
        for (int wait = 0; wait < 30 && barge.health == 1; ++wait) scene->seconds(0.5);
        EXPECT_GT(barge.health, 1);
        // Clears both away, so that the first healer cannot mend the barge of the second.
        EnemyInfoController::instance()->killAllActiveEnemies();
    }
}

}  // namespace
}  // namespace game
