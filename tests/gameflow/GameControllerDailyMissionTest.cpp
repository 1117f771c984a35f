/*
 * Flies daily missions in the running game and checks what a crash, a continue, a win or a loss
 * leaves on the screen, in the wallet, in the save and in the analytics. A test launches the game,
 * writes a mission and starts it, then ends it by a crash, by a reported score or by failing the
 * objective. The fixture swaps in a recorder for one analytics service, so the outcome can be read
 * back as a short text. Simulated time has to pass between a step and its check, because banners,
 * countdowns and end screens come with a delay.
 */
#include <gmock/gmock.h>

#include "engine/draw/effects/ParticleSystem.h"
#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/MissionFlight.h"
#include "gameflow/daily/Objective.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/Health.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/BulletPlayerLaserBeam.h"
#include "player/wingmen/Wingman.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/hud/EnemyTargetUI.h"
#include "services/analytics/AnalyticsEvent.h"
#include "world/sound/AudioSourceController.h"

namespace game {

class GameControllerDailyMissionTest : public MissionFlight {
protected:
    // The recorder belongs to `outside`; the fixture only keeps a pointer to it for outcomes().
    void connect(Outside& outside) override { counted = &record<RecordedAnalytics>(outside.analytics["zoomly"]); }
    /// How its flights have ended, as analytics know it.
    std::string outcomes() const {
        // A lost mission is also reported as MISSION_COMPLETED, with "wonMission" not true. Each
        // outcome adds a word and a space in the order of the events, so a win followed by a loss
        // reads "won lost ".
        std::string text;
        for (const auto& event : counted->events)
            for (const auto& [key, value] : event.data)
                if (event.name == AnalyticsEvent::MISSION_COMPLETED && key == "wonMission")
                    text += value == Analytics::Value(true) ? "won " : "lost ";
        return text;
    }
    /// After `reached` of 50 goals; each percent costs 2 coins, and a quarter must be done.
    void crashAt(int reached, bool allowContinue = true) {
        // The permission to continue is set before the start, the score after it. The score is
        // written straight into the objective, so no report of kills takes part: 37 of 50 is 74
        // percent and costs 148 coins.
        const auto mission = write("Kills110", 50);
        mission->objective->allowContinue = allowContinue;
        EconomyController::setPlayerStringForKey("hasViewedDailyMissions", "true");
        start(mission);
        objective().objectiveCurrentScore = reached;
        crash();
    }
    // There are two banners that can carry the offer, and either of them counts.
    bool offers() { return shows("DailyMissionsContinueBanner") || shows("DailyMissionContinueBannerThermometer"); }

    // Null until connect() has run; outcomes() reads through it without a check.
    RecordedAnalytics* counted = nullptr;
};

TEST_F(GameControllerDailyMissionTest, GoesOnOnceForCoinsAlsoByKeys) {
    launch();
    EconomyController::incrementWallet(300);
    crashAt(37);
    // What is left to do: 50 - 37 = 13.
    EXPECT_EQ(textOf("DailyMissionProgress/DailyMissionProgressBanner/Card/Left"), "13");
    press(Key::UpArrow);
    press(Key::Return, 1);
    EXPECT_EQ(EconomyController::playerWallet(), 300 - 148);
    EXPECT_TRUE(game->playerIsActive && !game->gameIsPaused);
    EXPECT_FALSE(offers() || shows("DailyMissionProgressBanner") || shows("PurpleBackdropTransparent"));
    // A crash that was bought off is not an ending, so nothing may have been reported yet.
    EXPECT_EQ(outcomes(), "");
    // 152 coins are left, which would pay the same 148 again. The second offer is therefore
    // missing because the one continue is used up, not for want of money.
    crash();
    EXPECT_TRUE(shows("DailyMissionsFailScreen"));
    EXPECT_EQ(outcomes(), "lost ");
}

TEST_F(GameControllerDailyMissionTest, ItsBarShowsTheShareOfTheGoalAlsoAfterAContinue) {
    launch();
    EconomyController::incrementWallet(300);
    crashAt(30);
    press(Key::UpArrow);
    press(Key::Return, 1);
    const Ref<Image> bar = find("QuestProgressBanner/Bar/Fill")->component<Image>();
    ASSERT_TRUE(shows("QuestProgressBanner"));
    EXPECT_FLOAT_EQ(bar->fillAmount, 0.6f);
    // The reported number is the new total and is not added to the 30 from before: 40 of 50 gives
    // 0.8.
    objective().ReportScore(ScoringType::Kills, 40);
    scene->seconds(0.2);
    EXPECT_FLOAT_EQ(bar->fillAmount, 0.8f);
}

TEST_F(GameControllerDailyMissionTest, AShieldIsSeenAgainAfterAContinue) {
    // Looks up the health at every call, because the test launches the game twice. The scale is
    // checked too, as visuals that are active but shrunk to nothing could not be seen.
    const auto expectShield = [this] {
        const Health& health = *game->player->playerHealth;
        EXPECT_GE(health.shield, 1);
        EXPECT_TRUE(health.shieldVisuals->isActive());
        EXPECT_GT(health.shieldVisuals->localScale().x, 0.9f);
    };
    launch();
    EconomyController::incrementWallet(300);
    EconomyController::setPlayerStringForKey("hasViewedDailyMissions", "true");
    start(write("Kills110\tShieldStartWith", 50));
    expectShield();
    objective().objectiveCurrentScore = 37;
    game->player->playerHealth->takeHit(1);
    crash();
    tap("ContinueBannerDailyMissionsCoins/Banner/Button", 1);
    expectShield();

    // The same rule in the tutorial, which offers the ordinary continue. It comes after both
    // crashes, although this part puts no coins into the wallet.
    launch();
    tap("FitoutBottomButtons/Tutorial", 3);
    tap("TutorialInputIntroPanel/Card/dismiss button", 3);
    for (int crashes = 0; crashes < 2; ++crashes) {
        crash();
        tap("ContinueBannerCoins/Banner/Button", 1);
        expectShield();
    }
}

TEST_F(GameControllerDailyMissionTest, WhatItBroughtIsThereWhenTheGameIsKilledRightAfterIt) {
    for (const bool wins : {true, false}) {
        SCOPED_TRACE(wins);
        launch();
        start(write("Kills110", 50));
        // Reporting 50 reaches the goal exactly, which is enough to win.
        wins ? objective().ReportScore(ScoringType::Kills, 50) : objective().FailObjective();
        game->player->gainCoins(7);  // while it ends
        scene->seconds(3.5);
        ASSERT_TRUE(shows(wins ? "DailyMissionCompleteButtons" : "DailyMissionsFailScreen"));
        // Noted rather than fixed, since a win may bring tickets; the restart has to find the same
        // number.
        const int tickets = EconomyController::playerGoldenTickets();
        // Starts from what is on the disk. The test asks for no save before this, so whatever is
        // found was saved by the game on its own.
        launch({}, true);
        EXPECT_EQ(EconomyController::playerWallet(), 7);
        EXPECT_EQ(EconomyController::playerGoldenTickets(), tickets);
        // Written anew after the restart, the mission can know of its completion only from what
        // was stored.
        EXPECT_EQ(write("Kills110", 50)->isCompleted(), wins);
    }
}

TEST_F(GameControllerDailyMissionTest, GoesOnAfterAVideoAndACountdown) {
    launch({{"store", "google"}});
    adverts->ready[AdvertFormat::rewarded] = true;
    crashAt(37);
    tap("ContinueBannerDailyMissionAd/Banner/ContinueWithAdButton");
    videoBecomes({Kind::opened, Kind::rewardEarned, Kind::closed});
    // The video has paid for the continue, but the countdown still holds the flight: the player is
    // active and the game is paused at the same time.
    EXPECT_TRUE(game->playerIsActive && game->gameIsPaused);
    EXPECT_FALSE(offers());
    scene->seconds(2);
    EXPECT_FALSE(game->gameIsPaused);
    // The waits add up: the protection is checked after 1 and after 3 seconds of play, both below
    // 4.5. The 10 paused seconds that follow must not count, and 5 more seconds of play run past
    // the end.
    for (const double time : {1.0, 2.0}) {
        scene->seconds(time);
        EXPECT_TRUE(game->player->unbreakable);
    }
    press(Key::Escape);
    ASSERT_TRUE(game->gameIsPaused);
    scene->seconds(10);
    EXPECT_TRUE(game->player->unbreakable) << "the protection lasts for 4.5 seconds of play";
    press(Key::Escape);
    scene->seconds(5);
    EXPECT_FALSE(game->gameIsPaused || game->player->unbreakable);
}

TEST_F(GameControllerDailyMissionTest, OnlyALostOneEndsInFire) {
    launch();
    // One kill wins it. The same mission is flown three times, so one that is already completed
    // must be able to start, be lost and be won again.
    const auto mission = write("Kills110", 1);
    for (const bool won : {true, false, true}) {
        SCOPED_TRACE(won);
        start(mission);
        if (won)
            post("EnemyWasDestroyedNotification");
        else
            objective().FailObjective();
        scene->seconds(1.1);
        // Fetched in each round, after the start of that flight.
        const PlayerController& player = *game->player;
        EXPECT_EQ(player.object().find("Victory")->component<ParticleSystem>()->isPlaying(), won);
        EXPECT_EQ(player.mainExplosion->object().isActive(), !won);
        scene->seconds(3);
        EXPECT_TRUE(shows(won ? "DailyMissionsCompleteBanner" : "DailyMissionsFailScreen"));
        tap(won ? "MissionEnd/DailyMissionCompleteButtons/Row/Calendar"
                : "MissionEnd/DailyMissionFailedButtons/Row/Calendar");
    }
    EXPECT_EQ(outcomes(), "won lost won ");
}

TEST_F(GameControllerDailyMissionTest, WhatThePlayerHasMadeOfItsPilotStaysAtHome) {
    launch();
    CharacterMeta& fox = *SpecialCharacterController::instance()->getCharacterInfo("goodguy_fox");
    fox.changeAbilitySlot(0, "sidekick_amplifier");
    fox.changeAbilitySlot(1, "ability_targeting");
    EconomyController::setPlayerStringForKey("slot item selected", "item_laser");
    EconomyController::unlockItem("item_laser");
    // Watches for 8 seconds at 60 frames each and notes a thing when it is first seen, so the text
    // names it once at most. Looking at every frame also catches a laser beam that is gone again
    // soon.
    const auto brings = [&] {
        std::string all;
        for (int frame = 0; frame < 8 * 60; ++frame, scene->frames()) {
            if (findComponent<Wingman>() && all.find("wingman") == all.npos) all += "wingman ";
            if (findComponent<EnemyTargetUI>() && all.find("aim") == all.npos) all += "aim ";
            if (findComponent<BulletPlayerLaserBeam>() && all.find("laser") == all.npos) all += "laser ";
        }
        return all;
    };
    const auto mission = write("Kills110", 50);
    // The second flight would show whatever the end of the first one had wrongly given back.
    for (const char* flight : {"first", "second"}) {
        SCOPED_TRACE(flight);
        game->playDailyMission(mission);
        // Keeps the flight alive for the 8 seconds of watching; it has to be off again before
        // crash().
        game->player->godMode = true;
        EXPECT_EQ(brings(), "");
        game->player->godMode = false;
        crash();
        tap("MissionEnd/DailyMissionFailedButtons/Row/Calendar");
    }
    // The counterpart to the empty results above: in an ordinary flight the wingman does appear,
    // so brings() is able to see him.
    EconomyController::unlockItem("goodguy_fox");
    EconomyController::setPlayerStringForKey("character selected", "goodguy_fox");
    tap("TopButtons/DailyMissionsBackButton/backbutton");
    takeOff();
    game->player->godMode = true;
    EXPECT_THAT(brings(), testing::HasSubstr("wingman")) << "otherwise he has it";
}

TEST_F(GameControllerDailyMissionTest, GunsAreHeardOnceThereAreSome) {
    launch();
    start(write("Kills110\tGunNoneToStart"));
    scene->seconds(1);
    // The finger goes down and is never lifted. The gun arrives while it is held, so the sound has
    // to start with the gun and not only with the next touch.
    Input::feed(Touched{1, TouchPhase::began, part(0.5f, 0.3f)});
    scene->seconds(0.5);
    GunBattery& guns = *game->player->guns;
    EXPECT_TRUE(game->player->fingerIsDown);
    EXPECT_FALSE(guns.currentGunSource);
    guns.activateGunWithName("weapon_side_gun");
    EXPECT_TRUE(guns.currentGunSource && guns.currentGunSource->isPlaying());
}

TEST_F(GameControllerDailyMissionTest, EveryOtherWayFailsItAndLeadsToAnOrdinaryFlight) {
    // A row without an answer expects no offer. 12 of 50 is 24 percent, just short of the quarter
    // that is needed; 37 would cost 148 coins, which a newly launched game does not have.
    const struct {
        const char* name;
        int reached;
        bool allowContinue;
        std::function<void()> answer = {};  // to the offer, where there is one
    } rows[] = {
        {"not far enough", 12, true},
        {"not allowed", 37, false},
        {"declined", 37, true, [this] { tap("DailyMissionContinueBannerThermometer/Banner/Button"); }},
        {"too dear", 37, true, [this] { tap("ContinueBannerDailyMissionsCoins/Banner/Button", 8); }},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        launch();
        crashAt(row.reached, row.allowContinue);
        EXPECT_EQ(offers(), bool(row.answer));
        if (row.answer) row.answer();
        EXPECT_TRUE(shows("DailyMissionsFailScreen"));
        EXPECT_EQ(outcomes(), "lost ");
        // Back through the calendar to the hangar. The next crash has to end in the ordinary menu,
        // which shows that the mission no longer has a hold on the game.
        tap("MissionEnd/DailyMissionFailedButtons/Row/Calendar");
        tap("TopButtons/DailyMissionsBackButton/backbutton");
        takeOff();
        crash();
        EXPECT_TRUE(shows("GameOverMenu"));
    }
}

}  // namespace game
