/*
 * Checks who flies beside the player, for how long and with what effect. Wingmen come out of
 * presents or by notification into a left and a right slot, and each has a time to live that the
 * cases shorten by hand to make it leave. Slowing the game and doubling the score are shared
 * effects: they have to last until the last wingman who causes them is gone, and then end. A crash
 * empties both slots, after which only a pilot's own sidekick comes back by itself.
 */
#include "foundation/NotificationServer.h"
#include "player/ArmedFlight.h"
#include "player/wingmen/TimeCat.h"
#include "player/wingmen/Wingman.h"
#include "player/wingmen/WingmanController.h"
#include "progression/pilots/SpecialCharacterController.h"

namespace game {

namespace {

class Wingmen : public ArmedFlight {
protected:
    // Names the left slot first and then the right, with "nobody" for an empty one.
    std::string beside() {
        const Ref<WingmanController> wingmen = findComponent<WingmanController>();
        const auto nameOf = [](const Ref<Wingman>& each) { return each ? each->object().name : "nobody"; };
        return nameOf(wingmen->leftWingman) + " " + nameOf(wingmen->rightWingman);
    }
    void crashAndPayToGoOn() {
        game->playlist->startMainPlaylist();  // in an empty sky there is nothing to go on with
        // Score and money are given before the crash, so that the offer to go on is there and can
        // be paid for.
        EconomyController::incrementCurrentScore(500);
        EconomyController::incrementWallet(1000);
        crash();
        EXPECT_EQ(beside(), "nobody nobody");
        tap("ContinueBannerCoins/Banner/Button", 0.5);
        // A failure here leaves only this helper; the case that called it runs on.
        ASSERT_TRUE(game->playerIsActive);
    }
};

TEST_F(Wingmen, EachComesOutOfAPresentFiresItsOwnShotAndLeavesWithTheRun) {
    const struct {
        const char *id, *shot;
    } rows[] = {{"wingcat_plain", "wingman_bullet"},
                {"wingcat_amplifier", "wingman_note"},
                {"wingcat_gunny_rabbit", "wingman_carrot"},
                {"wingcat_missile_echo", "wingman_missile"},
                {"wingcat_rocket_puggle", "wingman_rocket"}};
    launch();
    fly();
    enemyAt({4, 0, 7});
    catchWingman("wingcat_plain");
    // Caught before the player fires at all, so its silence shows that it follows the player's
    // trigger.
    EXPECT_FALSE(fires("wingman_bullet", 0.6f)) << "it rests while the player does";
    holdFire();
    // The rows are not cleared away in between: from the third wingman on, each newcomer has to
    // push another out and still fire.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.id);
        catchWingman(row.id);
        EXPECT_TRUE(fires(row.shot, 1.2f));
    }
    crash();
    EXPECT_FALSE(findComponent<Wingman>());
}

TEST_F(Wingmen, TheDoublerAndTheTimeCatWorkWhileTheyStayAndAThirdTakesThePlaceOfWhoHasLessTime) {
    launch();
    fly();
    const float speed = game->GetGamePlaySpeed();
    catchWingman("wingcat_point_doubler");
    catchWingman("wingcat_timecat");
    // The game slows down gradually, so the speed is compared only after two seconds.
    scene->seconds(2.1);
    EXPECT_EQ(beside(), "wingcat_point_doubler wingcat_timecat");
    EXPECT_NEAR(game->GetGamePlaySpeed(), speed * 0.7f, 0.01f);
    EXPECT_TRUE(shows("TimesTwoPanel"));
    const Ref<EnemyController> enemy = enemyAt({0, 0, 7});
    enemy->takeDamage(1000);
    EXPECT_EQ(EconomyController::playerScore(), 2 * enemy->scoreValue);

    post("StartSpecificWingcatNotification", "wingcat_plain");
    // The doubler came first but has more time left than the time cat, so it is the cat that goes.
    EXPECT_EQ(beside(), "wingcat_point_doubler wingcat_plain");
    findComponent<WingmanController>()->leftWingman->timeToLive = 0.5f;
    scene->seconds(2.1);
    EXPECT_EQ(beside(), "nobody wingcat_plain");
    EXPECT_EQ(*TimeCat::currentTimeFactor, 1);
    EXPECT_FALSE(shows("TimesTwoPanel"));
    enemyAt({0, 0, 7})->takeDamage(1000);
    // Two values from the doubled kill and one from this plain one make 3.
    EXPECT_EQ(EconomyController::playerScore(), 3 * enemy->scoreValue);
}

TEST_F(Wingmen, StayHoweverLongThePlayerPauses) {
    launch();
    fly();
    post("StartSpecificWingcatNotification", "wingcat_plain");
    findComponent<WingmanController>()->leftWingman->timeToLive = 2;
    // Ten seconds of pause are five times what the wingman has left, so its time must stand still
    // meanwhile.
    tap("PauseButtonPanel/Pause", 10);
    ASSERT_TRUE(shows("PausedGamePanel"));
    EXPECT_EQ(beside(), "wingcat_plain nobody");
    tap("PausedGamePanel/Card/Resume", 0.5);
    EXPECT_EQ(beside(), "wingcat_plain nobody");
    scene->seconds(6);  // after a countdown the flight goes on
    EXPECT_EQ(beside(), "nobody nobody");
}

TEST_F(Wingmen, OfTwoDoublersTheLastToLeaveTakesTheSignAlong) {
    launch();
    fly();
    const Ref<WingmanController> wingmen = findComponent<WingmanController>();
    for (int i = 0; i < 2; ++i) catchWingman("wingcat_point_doubler");
    // Checks the sign before each of the two leaves: it must survive the first departure and go
    // with the second.
    for (Ref<Wingman>* slot : {&wingmen->leftWingman, &wingmen->rightWingman}) {
        EXPECT_TRUE(shows("TimesTwoPanel"));
        (*slot)->timeToLive = 0.1f;
        scene->seconds(1);
    }
    EXPECT_FALSE(shows("TimesTwoPanel"));
}

TEST_F(Wingmen, TwoTimeCatsSlowTheGameLikeOneAndOnlyForALife) {
    launch();
    fly();
    // Taken before any cat arrives, so the factors below compare with the undisturbed speed.
    const float speed = game->GetGamePlaySpeed();
    const auto expectSpeed = [&](float factor) { EXPECT_NEAR(game->GetGamePlaySpeed() / speed, factor, 0.01f); };
    const Ref<WingmanController> wingmen = findComponent<WingmanController>();
    for (int i = 0; i < 2; ++i) {
        catchWingman("wingcat_timecat");
        scene->seconds(2.1);
        // Stays at 0.7 with the second cat as well; multiplied, it would be 0.49.
        expectSpeed(0.7f);
    }
    wingmen->leftWingman->timeToLive = 0;
    scene->seconds(2.1);
    // One cat has left, but the other still holds the speed down.
    expectSpeed(0.7f);
    crashAndPayToGoOn();
    expectSpeed(1);
}

TEST_F(Wingmen, APilotsOwnSidekickStaysAndComesBackWhenThereIsRoom) {
    launch();
    LootDropTableController::instance().AdjustLootMultiplierInChunkedTable("powerup_double_wingcat", "yes", 0, true);
    game->specials->getCharacterInfo(game->currentCharacterKey)->changeAbilitySlotOne("sidekick_gunny_rabbit");
    fly();
    // The new ability counts only after the fit-out screen, hence the crash and the second start.
    crash();
    game->showFitOutScreen();  // abilities are taken up there
    scene->seconds(3);
    fly();
    const Ref<WingmanController> wingmen = findComponent<WingmanController>();
    ASSERT_EQ(beside(), "wingcat_gunny_rabbit nobody");
    // With no time left a hired wingman would leave, but the pilot's own stays. It is merely the
    // first to give way when a third arrives.
    wingmen->leftWingman->timeToLive = 0;
    catchWingman("wingcat_timecat");
    EXPECT_EQ(beside(), "wingcat_gunny_rabbit wingcat_timecat");
    catchWingman("wingcat_point_doubler");
    EXPECT_EQ(beside(), "wingcat_point_doubler wingcat_timecat");
    wingmen->rightWingman->timeToLive = 0;
    scene->frames(2);
    // The sidekick returns to whichever slot falls free, here the right one, though it began on
    // the left.
    EXPECT_EQ(beside(), "wingcat_point_doubler wingcat_gunny_rabbit");

    crashAndPayToGoOn();
    EXPECT_EQ(beside(), "wingcat_gunny_rabbit nobody");

    // Remembered in order to show at the end that the same object is still there and was not
    // replaced by a new one of its kind.
    const Ref<Wingman> own = wingmen->leftWingman;
    own->timeToLive = 0;
    catchWingman("wingcat_missile_echo");
    wingmen->rightWingman->timeToLive = 0;
    scene->frames(3);
    EXPECT_EQ(beside(), "wingcat_gunny_rabbit nobody") << "he has one, though another of its sort has left";
    EXPECT_EQ(wingmen->leftWingman, own);
}

}  // namespace

}  // namespace game
