/*
 * Builds a boss that stands still and follows lists of shooting actions chosen by its health, then
 * checks its phases, its pauses and its death. describeBoss() registers the blueprint with the
 * given lists, and boss() brings one in and tells it that it has arrived. The recorded shots then
 * show which list was at work and how fast.
 */
#include "enemies/bosses/EnemyBossController.h"

#include "enemies/EnemyScene.h"

namespace game {

struct EnemyBossControllerTest : EnemyScene {
    /// With 100 points of health and these lists; each of its guns fires in a direction of its own.
    void describeBoss(const std::string& lists) {
        kinds(R"(
blueprint Cannon
    AutoGun
        bulletBlueprint @RedShot
        bulletSpeed 0.1
blueprint Giant @Fly
    MovementSimpleForward
        speed 0
    object Full @Cannon
        rotation 0 181 0
    object Between @Cannon
        rotation 0 182 0
    object Half @Cannon
        rotation 0 183 0
    EnemyBossController
)" + lists);
        CommandDispatch::execute("enemyConfig\tgiant\t100\t50\tboss");
    }
    EnemyController& boss() {
        EnemyController& giant = enemy("giant");
        // The giant has speed 0, so the message about its arrival is sent here by hand.
        giant.object().send("enteredMovementZone");
        return giant;
    }
    EnemyController& boss(const std::string& lists) {
        describeBoss(lists);
        return boss();
    }
    static std::string shoots(const std::string& list, const std::string& gun) {
        // The text is pasted right under EnemyBossController, so eight spaces make the list a
        // field of it.
        return "        " + list + "\n            -\n                actionType shoot\n                guns " + gun +
               "\n                timeTillNextAction 1\n";
    }
};

TEST_F(EnemyBossControllerTest, FinishesItsWaitAndThenChangesPhaseUnhurt) {
    EnemyController& giant = boss(shoots("fullHealthActions", "Full") + shoots("fullToHalfActions", "Between") +
                                  shoots("halfHealthActions", "Half"));
    // Shots fall at about 0, 1, 2, 3 and 4 seconds. The hit at 1.5 leaves 40 points, yet the first
    // list finishes its wait until 2; the middle list then fires once, and the hit at 2.5 takes
    // nothing off.
    scene.seconds(1.5);
    shoot(giant, 60);
    scene.seconds(1);
    shoot(giant, 30);
    EXPECT_EQ(giant.health, 40);
    scene.seconds(2);
    shoot(giant, 1);
    EXPECT_EQ(giant.health, 39);
    EXPECT_EQ(directions(), (std::vector{1, 1, 2, 3, 3}));
    EXPECT_EQ(shots()[0]->firedBy, "giant");
}

TEST_F(EnemyBossControllerTest, PausesLongerForWhoWantsItEasyButNeverHurries) {
    const struct {
        const char* level;
        float shotDelay;
        std::size_t shots;
    } rows[] = {{"easy", 1.5f, 4}, {"medium", 1, 6}, {"extreme", 0.5f, 6}};
    describeBoss(shoots("fullHealthActions", "Full"));
    for (const auto& row : rows) {
        SCOPED_TRACE(row.level);
        DifficultyController::instance()->difficultySettings[0].shotDelay = row.shotDelay;
        const std::size_t before = shots().size();
        EnemyController& giant = boss();
        scene.seconds(5.5);
        // In 5.5 seconds a pause of 1.5 gives shots at 0, 1.5, 3 and 4.5. A pause of 1 gives six,
        // and so does the factor 0.5, because it does not shorten the pause.
        EXPECT_EQ(shots().size() - before, row.shots);
        giant.die();
    }
}

TEST_F(EnemyBossControllerTest, WithEmptyListsItStillReportsItsHealthAndDiesOnce) {
    int deaths = 0;
    count("BossDidDieNotification", deaths);
    float reported = -1;
    NotificationServer::instance().addObserver(&game->object(), "BossHealthDidUpdateNotification",
                                               [&](const Value& fraction) { reported = fraction.toFloat(); });
    EnemyController& giant = boss("");
    shoot(giant, 80);
    scene.frames(3);
    EXPECT_FLOAT_EQ(reported, 0.2f);
    // 20 points are left, so this hit overshoots by 60, and the reported fraction stops at 0.
    shoot(giant, 80);
    scene.frames(5);
    EXPECT_EQ(reported, 0);
    EXPECT_EQ(deaths, 1);
}

}  // namespace game
