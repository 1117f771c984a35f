/*
 * Checks that a pause freezes the flight and that play then goes on. The fixture pauses and
 * resumes with the Escape key and can take a snapshot of the active objects under four roots. The
 * first test sets groups of enemies going, takes one snapshot at the start of a pause and one
 * later, and compares them object by object. The second does the same with the growing shield.
 * Both also check that things change again after the pause, since a game that stands still anyway
 * would pass otherwise.
 */
#include <map>

#include "enemies/waves/EnemySpawnPoint.h"
#include "enemies/waves/WaveEnums.h"
#include "foundation/NotificationServer.h"
#include "player/ArmedFlight.h"
#include "player/Health.h"

namespace game {
namespace {

class PausedFlight : public ArmedFlight {
protected:
    using Poses = std::map<const SceneObject*, std::pair<Vector3, Quaternion>>;

    void pause() {
        press(Key::Escape, 0);
        ASSERT_TRUE(game->gameIsPaused);
    }
    // Play may not resume at once, so up to 600 frames are allowed for it.
    void goOn() {
        press(Key::Escape, 0);
        for (int frame = 0; frame < 600 && game->gameIsPaused; ++frame) scene->frames();
        ASSERT_FALSE(game->gameIsPaused);
    }
    /// All that flies, down to its wings and guns.
    Poses poses() {
        Poses all;
        for (const char* root : {"Player", "Wingmen", "Enemies", "Controllers/Bullets"})
            note(*scene->world.find(root), all);
        return all;
    }
    // Poses are local, so a parent that moves is reported alone and not with all its children. An
    // inactive object is left out together with everything below it.
    static void note(const SceneObject& object, Poses& all) {
        if (!object.activeSelf()) return;
        all[&object] = {object.localPosition(), object.localRotation()};
        for (const SceneObject* child : object.children()) note(*child, all);
    }
    static std::string pathOf(const SceneObject& object) {
        return (object.parent() ? pathOf(*object.parent()) : "") + "/" + object.name;
    }
};

TEST_F(PausedFlight, NothingThatFliesMoves) {
    launch();
    fly();
    game->player->godMode = true;
    std::vector<std::function<void()>> crowds;
    for (int type = 1; type < int(enumNames(WaveFormationMovementType{}).members().size()); ++type)
        crowds.push_back([this, type] {
            const Ref<EnemyController> enemy = enemyAt({float(type) - 4, 0, 9});
            findComponent<EnemySpawnPoint>()->attachMover(*enemy, WaveFormationMovementType(type));
            enemy->object().send("startEnemyGuns", 5.0f);
        });
    for (const std::string& id : EnemyInfoController::instance()->allEnemyIDsThatMatchTags({"bot"}))
        if (Assets::current().blueprint(id)->component<Movement>())
            crowds.push_back([this, id] {
                const Ref<EnemyController> enemy = enemyAt({0, 0, 8}, id);
                enemy->mover->canUpdate = true;
                enemy->object().send("startEnemyGuns", 5.0f);
            });
    for (std::size_t i = 0; i < crowds.size(); ++i) {
        crowds[i]();
        // Twelve enemies share one pause: the check runs after numbers 11, 23 and so on, and after
        // the last one, so a smaller remainder is checked too.
        if (i % 12 != 11 && i + 1 < crowds.size()) continue;
        scene->seconds(2.3);  // some are in the middle of a turn, others about to fire
        pause();
        const Poses before = poses();
        scene->seconds(1.5);
        const Poses after = poses();
        for (const auto& [object, pose] : after) {
            const auto found = before.find(object);
            if (found == before.end())
                ADD_FAILURE() << pathOf(*object) << " has come";
            else if (distance(pose.first, found->second.first) > 0.001f || !(pose.second == found->second.second))
                ADD_FAILURE() << pathOf(*object) << " has moved";
        }
        // Whatever is in the second snapshot was looked up in the first, so a smaller size means
        // that something has vanished.
        EXPECT_GE(after.size(), before.size()) << "something has gone";
        goOn();
        scene->frames(2);
        EXPECT_NE(poses(), after);
        post("ForceAllEnemiesToExitNotification");
        scene->seconds(1);
        EnemyInfoController::instance()->killAllActiveEnemies();
    }
}

TEST_F(PausedFlight, TheShieldGrowsBackOnlyInPlay) {
    launch();
    fly();
    Health& health = *game->player->playerHealth;
    health.maxShield = 2;
    health.restart();
    health.takeHit(1);
    for (int frame = 0; frame < 600 && health.shield <= 1; ++frame) scene->frames();
    pause();
    const float before = health.shield;
    // A full shield would stay the same in any case, so the pause must fall between 1 and 2.
    ASSERT_TRUE(before > 1 && before < 2);
    scene->seconds(5);
    EXPECT_EQ(health.shield, before);
    goOn();
    scene->seconds(5);
    EXPECT_EQ(health.shield, 2);
}

}  // namespace
}  // namespace game
