/*
 * Flies the whole game and checks what caught presents do to the ship: the shots they add, the
 * hits they absorb and how long they last. Each flight goes through launch() and then fly(); what
 * the flight has to find at its start is set between the two. Presents are then caught by item
 * name, and the outcome is read from the bullets in the world, the health of an enemy, the death
 * of the ship or the stored player values.
 */
#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/ArmedFlight.h"
#include "player/Health.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/Bullet.h"
#include "player/guns/PlayerGun.h"
#include "player/pickups/PowerupAutoDropper.h"

namespace game {

namespace {

class Upgrades : public ArmedFlight {
protected:
    /// Whether the ship is still there after an enemy has flown into it.
    bool survivesARam() {
        // Each call brings a new enemy. Once the answer is false the ship is dead, so that has to
        // be the last ram of a flight.
        enemyAt({});
        scene->seconds(0.1);
        return !game->player->isDead;
    }
};

TEST_F(Upgrades, ACarrierThatIsNoEnemyCostsOnlyItsOwnPresent) {
    launch();
    fly();
    CommandDispatch::execute("lootEntry\todd_table\todd_carriers\t1");
    CommandDispatch::execute("lootEntry\todd_carriers\tpowerup_coin_1\t1");
    // The usual table is kept so that it can be put back after the failed carrier; the second wait
    // then shows that one bad entry has not stopped the dropper.
    const std::string table = std::exchange(game->powerups->itemTable, "odd_table");
    game->playlist->autoDropper->startDropping(2, 0);
    scene->seconds(1);
    scene->expectError("\"powerup_coin_1\" is sent as an enemy");
    game->powerups->itemTable = table;
    const int carriers = PowerupController::powerupsSpawned();
    scene->seconds(6);
    EXPECT_GT(PowerupController::powerupsSpawned(), carriers) << "the next ones come all the same";
}

TEST_F(Upgrades, EachGunOfAPresentFiresItsOwnShot) {
    const struct {
        const char *item, *shot;
    } rows[] = {{"item_double_guns", "player_bullet_double"}, {"item_wide_gun", "player_bullet_wide"},
                {"item_rapid_gun", "player_bullet_fast"},     {"item_side_gun", "player_bullet_side"},
                {"item_gem_gun", "player_gem_green"},         {"item_rocket_gun", "player_rocket"},
                {"item_bomb_gun", "player_splinter"},         {"item_laser", "player_beam"},
                {"item_lance", "player_light_bolt"},          {"item_ray", "player_ray"},
                {"item_cannon", "player_cannonball"},         {"item_mortar", "player_bomb"},
                {"item_chainsaw_bayonet", "player_chainsaw"}};
    launch();
    fly();
    const Ref<EnemyController> target = enemyAt({0, 0, 3.5f});
    holdFire();
    for (const auto& row : rows) {
        SCOPED_TRACE(row.item);
        // The reset drops the gun of the row before, and the dummy then replaces the main gun in
        // each slot. Without both steps, another gun could do the damage that is checked below.
        game->player->guns->setGunLevelNormal();
        for (FiringSequenceItem& slot : game->player->guns->firingSequence)
            slot.setMainGun(game->player->guns->dummyGun);
        scene->seconds(0.2);
        // Filled up after the wait, so that an old shot landing in those 0.2 s does not count as a
        // hit by the new gun.
        target->health = 1000;
        catchUpgrade(row.item);
        EXPECT_TRUE(fires(row.shot, 1.2f));
        // The target stands straight ahead, and the side gun is not required to hit it. Comparing
        // with a std::string compares the text and not two pointers.
        if (row.shot != std::string("player_bullet_side")) { EXPECT_LT(target->health, 1000); }
    }
}

TEST_F(Upgrades, PresentsStrengthenTheMissilesFromTheFirstSalvoOn) {
    launch();
    fly();
    for (const char* present : {"item_double_guns", "item_side_gun"}) catchUpgrade(present);
    for (const char* salvo : {"first", "second"}) {
        SCOPED_TRACE(salvo);
        scene->seconds(2.5);  // to charge them
        Input::feed(Touched{1, TouchPhase::began, {640, 200}});
        scene->frames(5);
        // Stays 0 if no missile is found, which fails the check. The second salvo must show 3 as
        // well: strengthening the strengthened value by half again would give 4.5.
        float damage = 0;
        for (const Bullet* each : scene->world.findAll<Bullet>())
            if (each->object().name.starts_with("player_missile")) damage = each->damage;
        EXPECT_EQ(damage, 3) << "half as much again";
        Input::feed(Touched{1, TouchPhase::ended, {640, 200}});
    }
}

TEST_F(Upgrades, ShieldAndExtraLifeEachTakeOneHitAndDoNotOutlastTheFlight) {
    launch();
    fly();
    catchUpgrade("item_shield");
    EXPECT_TRUE(shows("StatusStrip"));
    EXPECT_EQ(textOf("StatusBanner/StatusStrip/Text"), "Shield!");
    EXPECT_TRUE(survivesARam());
    scene->seconds(2.5);
    catchUpgrade("item_extra_life");
    EXPECT_TRUE(survivesARam());
    scene->seconds(2.2);
    // Both presents have been used up by one ram each. Whatever protection the last hit may have
    // left must also be over after these 2.2 s.
    EXPECT_FALSE(survivesARam());
    scene->seconds(3.5);
    EXPECT_FALSE(EnvironmentController::boolForKey("player has extra life"));
}

TEST_F(Upgrades, TheRingOfSawsCutsAndProtectsUntilItsTimeIsUp) {
    launch();
    fly();
    // This short protection runs out while the saws are still turning, and its end must not switch
    // theirs off. Theirs lasts past the ram after one second but is over some eight seconds later.
    game->player->unbreakableForSeconds(0.3f);
    catchUpgrade("item_chainsaw_bubble");
    const Ref<EnemyController> near = enemyAt({2, 0, 0});
    scene->seconds(1);
    EXPECT_TRUE(near->killed);
    EXPECT_TRUE(survivesARam()) << "the end of the other protection is not its end";
    scene->seconds(8);
    EXPECT_FALSE(survivesARam());
}

TEST_F(Upgrades, AFlightStartsWithTheChosenBoostIfItIsOwnedAndADailyMissionWithItsRules) {
    const struct {
        const char* name;
        bool owned;
        const char *rule, *shot, *chosenAfterwards;
    } rows[] = {{"owned", true, "", "player_beam", "item_laser"},
                {"rent has run out", false, "", "", "item_single_gun"},
                {"daily mission", true, "BoostStartWithChainsaw", "player_chainsaw", "item_laser"}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        launch();
        // The choice, the ownership and the rule must be in place before fly() starts the flight.
        // The second row also relies on launch() beginning with nothing owned, since the first row
        // has unlocked the same laser.
        EconomyController::setPlayerStringForKey("slot item selected", "item_laser");
        if (row.owned) EconomyController::unlockItem("item_laser");
        if (*row.rule) {
            GameModifier& rule = Assets::current().make<GameModifier>();
            rule.name = row.rule;
            DailyMissionController::instance()->currentDailyMission = std::make_shared<DailyMission>();
            DailyMissionController::instance()->currentDailyMission->modifiers = {rule};
        }
        fly();
        holdFire();
        for (const std::string shot : {"player_beam", "player_chainsaw"})
            EXPECT_EQ(fires(shot, 0.9f), shot == row.shot) << shot;
        EXPECT_EQ(EconomyController::playerStringForKey("slot item selected"), row.chosenAfterwards);
    }
}

TEST_F(Upgrades, TheIslandsSendAStarfishThatIsCounted) {
    launch();
    fly();
    post("SpawnCollectableNotification");
    scene->seconds(2);
    const Ref<EnemyController> carrier = findComponent<EnemyController>();
    ASSERT_TRUE(carrier);
    // Brought straight ahead of the ship, so that the starfish it releases can be caught without
    // steering.
    carrier->object().setPosition(ship() + Vector3{0, 0, 3});
    carrier->takeDamage(1000);
    scene->seconds(2);
    EXPECT_EQ(EconomyController::playerIntForKey("starfishCollected"), 1);
}

}  // namespace

}  // namespace game
