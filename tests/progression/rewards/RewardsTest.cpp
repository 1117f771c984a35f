// Rewards as a player meets them, in the real game.
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/waves/EnemySpawnPoint.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/RawImage.h"
#include "foundation/NotificationServer.h"
#include "gameflow/playlist/PlaylistController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "progression/rewards/BurstOverlay.h"
#include "progression/rewards/CoinExplosionController.h"
#include "progression/rewards/FreeGiftDisplay.h"
#include "progression/rewards/MysteryBoxController.h"
#include "progression/rewards/QuestGiftDisplay.h"
#include "progression/rewards/TicketExplosionController.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"
#include "ui/WholeGame.h"

namespace game {

// Each test launches the game, brings it to a reward and compares what is shown with what the
// player has. Many then close the game and start again on the kept data, because a sum on the
// screen does not prove that it was stored.
class RewardsTest : public WholeGame {
protected:
    static int wallet() { return EconomyController::playerWallet(); }
    // Read from the player's stored values, so it can be checked before the banner has counted.
    static int pointsInTheMachine() { return EconomyController::playerIntForKey("score machine score"); }
    int amountShown() { return std::stoi(textOf("FreeGiftMoney/Gift/Text")); }
    void waitFor(const char* panel) {
        // Gives up after 900 frames. The assertion below leaves only this helper, so a test goes
        // on after a failure here.
        for (int frame = 0; frame < 15 * 60 && !game->interfacePanels->panelIsShowing(panel); ++frame) scene->frames();
        ASSERT_TRUE(shows(panel)) << panel;
    }
    /// Up to the score machine.
    void flyFor(int points) {
        takeOff();
        // With a continue left, its offer could come up before the machine.
        game->continuesAvailable = 0;
        game->isPlayerFirstRunOfSession = true;  // no photo of a best score
        EconomyController::setCurrentScore(points);
        crashNow();
        waitFor("MysteryBoxBanner");
    }
    void closeAndStartAgain() {
        // The pause is the game's chance to store what is still open. The new start replaces the
        // running game, so components found earlier must be looked up again.
        game->object().send("applicationPaused", true);
        launch({}, true);
    }
};

TEST_F(RewardsTest, CoinsAreCountedInByStepsAndNoneIsLostToASecondBurst) {
    launch();
    std::vector<int> totals;
    NotificationServer::instance().addObserver(&game->object(), "PlayerWalletDidChange",
                                               [&] { totals.push_back(wallet()); });
    BonusCoinExploder& exploder = *findComponent<BonusCoinExploder>();
    exploder.explodeCoins(100);
    scene->seconds(0.5);
    // A hundred coins are shown by 22 pieces, and nothing is paid while they are still on their
    // way.
    EXPECT_EQ(exploder.coinExplosionController->coins.flying(), 22);
    EXPECT_EQ(wallet(), 0);
    scene->seconds(2.5);
    // Twelve steps of 8 make 96, and the last brings the 4 that are left.
    EXPECT_EQ(totals, (std::vector{8, 16, 24, 32, 40, 48, 56, 64, 72, 80, 88, 96, 100}));
    EXPECT_FALSE(exploder.coinExplosionController->coinParent->isActive());

    exploder.explodeCoins(300);
    scene->seconds(1.8);
    // Comes while the 300 are still being counted in. Neither sum may replace the other: 100 + 300
    // + 5 = 405.
    exploder.explodeCoins(5);
    scene->seconds(2);
    EXPECT_EQ(textOf("CoinsPanel/Coins/Text"), "405");
    closeAndStartAgain();
    EXPECT_EQ(wallet(), 405);
}

TEST_F(RewardsTest, TicketsStepTheCounterUpToWhatThePlayerHas) {
    launch();
    const TicketExplosionController& burst = *findComponent<BonusCoinExploder>()->ticketExplosionController;
    // Small amounts fly one piece for each ticket; for large ones the pieces grow more slowly than
    // the amount.
    const struct { int amount, pieces; } rows[] = {{3, 3}, {100, 22}, {1000, 50}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.amount);
        const int before = EconomyController::playerGoldenTickets();
        int completions = 0;
        // The player has the tickets at once. Only the counter on the screen lags behind and
        // follows the pieces.
        EconomyController::incrementGoldenTickets(row.amount, "test", false);
        BonusCoinExploder::showTickets(row.amount, [&] { ++completions; });
        scene->seconds(0.5);
        EXPECT_EQ(burst.tickets.flying(), row.pieces);
        EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), std::to_string(before));
        scene->seconds(2.3);
        // Each piece brings the whole part of the division: 100 / 22 is 4, so 22 pieces make 88.
        // The missing 12 are added at the end, which the next check sees.
        EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), std::to_string(before + row.amount / row.pieces * row.pieces));
        scene->seconds(0.3);
        EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), std::to_string(before + row.amount));
        EXPECT_EQ(completions, 1);
    }
}

TEST_F(RewardsTest, BurstsAreFilmedOnTheSameFilmUnlessTheyMeet) {
    launch();
    BonusCoinExploder& exploder = *findComponent<BonusCoinExploder>();
    // Asked anew each time, since a burst may be given another texture.
    const auto filmOfCoins = [&] {
        return exploder.coinExplosionController->coinParent->componentBelow<BurstOverlay>()->image->texture;
    };
    exploder.explodeCoins(10);
    const Ref<Texture> film = filmOfCoins();
    EXPECT_EQ(film->width(), Screen::width());
    exploder.explodeTickets(3);
    // The coins are still flying, so the tickets need a texture of their own, or each burst would
    // show the other's pieces as well.
    EXPECT_NE(exploder.displayTexture, film);
    scene->seconds(4);
    exploder.explodeTickets(3);
    const Ref<Texture> filmOfTickets = exploder.displayTexture;
    scene->seconds(4);
    exploder.explodeCoins(10);
    // By now no other burst is running, so the coins take the texture the tickets have left.
    EXPECT_EQ(filmOfCoins(), filmOfTickets);
}

TEST_F(RewardsTest, PointsStayInTheMachineUntilTheyOpenASafe) {
    launch();
    flyFor(25);
    waitFor("GameOverMenu");
    // The first safe takes 100 points, so 25 leave 75 to go.
    EXPECT_EQ(textOf("MysteryBoxBanner/Place/Card/Points"), "75");
    EXPECT_EQ(EconomyController::playerLastScore(), 25);
    const Color filled = findComponent<MysteryBoxController>()->completedColor;
    EXPECT_EQ(std::ranges::count(
                  game->menuController->object().find("MysteryBoxBanner/Place/Card/Bar/Dots")->componentsBelow<Image>(),
                  filled, &Image::color),
              4);

    closeAndStartAgain();
    flyFor(90);
    waitFor("MysteryBoxUnlockBanner");
    waitFor("FreeGiftMoney");
    // The 25 from before the restart and the new 90 make 115. The safe takes 100 and 15 stay.
    EXPECT_EQ(pointsInTheMachine(), 15);
    // Noted while the panel is up, to compare with the wallet once the coins have landed.
    const int shown = amountShown();
    EXPECT_GT(shown, 0);
    scene->seconds(5);
    EXPECT_EQ(wallet(), shown);
    EXPECT_TRUE(shows("GameOverMenu") || shows("FitoutMiddleButtons")) << "the game goes on";
    closeAndStartAgain();
    EXPECT_EQ(wallet(), shown);
}

TEST_F(RewardsTest, PointsBeyondAFullSafeCountForTheNextOneAlsoInTheSameStart) {
    launch();
    flyFor(115);
    waitFor("GameOverMenu");
    tap("GameOverMenu/Row/Restart", 3);
    const auto goal = [] {
        // The second safe has a goal of its own, which is read from the table under index 1, after
        // the first one at 0.
        return std::stoi(LootDropTableController::instance().dropChunkedLoot("mystery_box_unlock_amount_1.3", 1));
    };
    flyFor(20);
    waitFor("GameOverMenu");
    // The 15 left over from 115 count together with the new 20.
    EXPECT_EQ(textOf("MysteryBoxBanner/Place/Card/Points"), std::to_string(goal() - 15 - 20));
}

TEST_F(RewardsTest, AFlightThatFillsTwoSafesSaysThatTheSecondIsWaiting) {
    launch();
    const auto says = [this](const char* text) {
        return game->menuController->object().find(std::string("MysteryBoxBanner/Place/Card/") + text)->isActive();
    };
    // Enough for the first safe at 100 and for the second one with the remaining 230.
    flyFor(330);
    EXPECT_TRUE(says("Title") && says("Points") && !says("Waiting"));
    waitFor("MysteryBoxUnlockBanner");
    waitFor("GameOverMenu");
    tap("GameOverMenu/Row/Restart", 3);
    flyFor(5);
    // The second safe was full before this flight, so there are no missing points to name.
    EXPECT_TRUE(says("Waiting") && !says("Title") && !says("Points"));
    waitFor("MysteryBoxUnlockBanner");
}

TEST_F(RewardsTest, TheMachineHasThePointsFromTheCrashOnAndAfterAContinueOnlyWhatIsNew) {
    launch();
    // Pays for the continue below.
    EconomyController::incrementWallet(1000);
    takeOff();
    EconomyController::setCurrentScore(60);
    crashNow();
    // Read straight after the crash, before a banner has come up: the points are not stored by the
    // animation.
    EXPECT_EQ(pointsInTheMachine(), 60);
    waitFor("ContinueBannerCoins");
    scene->seconds(0.5);
    tap("ContinueBannerCoins/Banner/Button");
    EconomyController::incrementCurrentScore(10);
    crashNow();
    // The score is now 70, of which 60 are already in the machine. Only 10 may be added; adding
    // the whole score would make 130.
    EXPECT_EQ(pointsInTheMachine(), 70);
    waitFor("GameOverMenu");
    EXPECT_EQ(textOf("MysteryBoxBanner/Place/Card/Points"), "30");
    tap("GameOverMenu/Row/Restart");

    flyFor(5);
    waitFor("GameOverMenu");
    // A new flight counts from its own beginning, so all 5 points are new although the last score
    // was 70.
    EXPECT_EQ(pointsInTheMachine(), 75);
    EXPECT_EQ(textOf("MysteryBoxBanner/Place/Card/Points"), "25");
}

TEST_F(RewardsTest, ASafeThatWasLeftOpensAfterTheNextFlight) {
    launch();
    flyFor(100);
    waitFor("MysteryBoxUnlockBanner");
    // Closed as soon as the safe is announced, before it has given anything.
    closeAndStartAgain();
    EXPECT_EQ(wallet(), 0);
    flyFor(3);
    waitFor("FreeGiftMoney");
    closeAndStartAgain();
    // The amount had only just appeared when the game was closed, yet all of it was paid.
    EXPECT_EQ(wallet(), 60);
    // The safe took its 100, so only the points of the second flight are left.
    EXPECT_EQ(pointsInTheMachine(), 3);
}

TEST_F(RewardsTest, ASafeHoldsABoostOrCoinsForOneThatThePlayerHas) {
    for (const bool hasIt : {false, true}) {
        launch();
        // Tables with a single entry make the draw certain: the first always says boost, the
        // second always names the laser.
        LootDropTableController::instance().addChunkedLootEntry("only_boosts", 1, "boost", 1);
        LootDropTableController::instance().addChunkedLootEntry("only_lasers", 1, "item_laser", 1);
        findComponent<QuestGiftDisplay>()->chunkedLootTable = "only_boosts";
        findComponent<QuestGiftDisplay>()->chunkedLootTableBoostItem = "only_lasers";
        if (hasIt) EconomyController::unlockItem("item_laser");
        flyFor(100);
        waitFor(hasIt ? "FreeGiftMoney" : "ItemSelectFromBoostBackButton");
        closeAndStartAgain();
        EXPECT_TRUE(EconomyController::itemIsUnlocked("item_laser"));
        // A player who has the laser gets 60 coins in its place, and one who gets the laser
        // receives no coins besides.
        EXPECT_EQ(wallet(), hasIt ? 60 : 0);
    }
}

TEST_F(RewardsTest, NothingOfTheFlightIsSeenOverASafe) {
    // This pilot brings up the underwater panel, which must be gone by the time the safe is open.
    launch({{"pilot", "goodguy_seal"}});
    flyFor(100);
    EXPECT_TRUE(shows("UnderwaterPanel"));
    const Ref<SceneObject> enemy =
        game->playlist->enemySpawnPointWithKey("point_top")->spawnEnemy("enemy_bot_darter", 0);
    enemy->component<EnemyController>()->takeDamage(-1);
    // An enemy hit after the crash may not start the health burst, which would fly across the
    // machine.
    EXPECT_FALSE(findComponent<BonusCoinExploder>()->healthExplosionController->coinParent->isActive());
    waitFor("MysteryBoxUnlockBanner");
    scene->seconds(3);
    EXPECT_FALSE(shows("UnderwaterPanel"));
}

TEST_F(RewardsTest, TheLevelBarCountsForThePilotWhoFliesAndANewLevelComesBeforeTheScore) {
    launch({{"levelRequirement_1", "100"}});
    SpecialCharacterController& roster = *SpecialCharacterController::instance();
    const std::string goal = "/" + std::to_string(VerticalProgressionController::instance()->xpRequirement(0));
    const struct {
        const char* pilot;
        int had, earned;
    } rows[] = {{"goodguy_dog", 20, 7}, {"goodguy_cat_zoomly", 2, 5}};
    for (const auto& row : rows) {
        // The assignment in the argument makes this pilot the flying one and looks him up in the
        // same step.
        CharacterMeta& pilot = *roster.getCharacterInfo(game->currentCharacterKey = row.pilot);
        pilot.xp = row.had;
        pilot.xpThisRoundLevel = row.earned;
        VerticalProgressionController::instance()->showLevelProgress();
        scene->seconds(1);
        // The bar starts from what the pilot had and then climbs, in the first row from 20 to 20 +
        // 7 = 27.
        EXPECT_EQ(textOf("LevelProgressBanner/Level/Text"), std::to_string(row.had) + goal);
        scene->seconds(3);
        EXPECT_EQ(textOf("LevelProgressBanner/Level/Text"), std::to_string(row.had + row.earned) + goal);
        // What was shown has moved into xp. If it stayed here it could be counted a second time.
        EXPECT_EQ(pilot.xpThisRoundLevel, 0);
    }

    takeOff();
    CharacterMeta& pilot = *roster.getCharacterInfo(game->currentCharacterKey);
    pilot.level = 1;
    // Set by hand in place of earning a level, so that the crash finds one to celebrate.
    pilot.levelledUpThisRound = true;
    crash();
    // The machine has to wait until the player leaves the panel for the new level.
    EXPECT_FALSE(shows("MysteryBoxBanner"));
    tap("EndOfGame LevelUpPanel/Row/Continue");
    EXPECT_TRUE(shows("MysteryBoxBanner") && shows("PurpleBackdropTransparent") && shows("GameOverMenu"));
}

TEST_F(RewardsTest, AGiftOpensOnceHoweverItIsPressed) {
    // Feeds a press and then a release, with four frames after each so that the game sees them as
    // separate events.
    const auto downAndUp = [&](auto event) {
        for (const bool down : {true, false}) {
            Input::feed(event(down));
            scene->frames(4);
        }
    };
    const Vector2 button{640, 100};
    const std::pair<const char*, std::function<void()>> hands[] = {
        {"finger",
         [&] {
             downAndUp([&](bool down) { return Touched{1, down ? TouchPhase::began : TouchPhase::ended, button}; });
         }},
        {"mouse", [&] { downAndUp([](bool down) {
                            return MousePressed{MouseButton::left, down};
                        }); }},
        {"keys", [&] { downAndUp([](bool down) {
                           return KeyMoved{Key::Return, down};
                       }); }},
        {"controller",
         [&] { downAndUp([](bool down) {
                   return ControlMoved{0, Control::action1, down ? 1.0f : 0.0f};
               }); }},
    };
    for (const auto& [hand, hit] : hands) {
        SCOPED_TRACE(hand);
        launch();
        // The controller is plugged in and the pointer rests on the button in each round, so the
        // kind of press is all that differs.
        Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
        Input::feed(MouseMoved{button, {}});
        game->menuController->object().send("claimFreeGift");
        scene->seconds(0.7);  // the button is there, the words above the box are not
        for (int presses = 0; presses < 10; ++presses) hit();
        waitFor("FreeGiftMoney");
        // The pieces of a single burst; a second opening would add more.
        EXPECT_EQ(game->freeGiftDisplay->coinExplosionController->coins.flying(), 13);
        EXPECT_FALSE(shows("FreeGiftActivator") || EconomyController::freeGiftAvailable());
        waitFor("FreeGiftButtons");
        scene->seconds(0.1);
        hit();  // while the coins still fly
        scene->seconds(2);
        EXPECT_TRUE(shows("GameOverMenu"));
        // The last press went on to the next screen while coins were in the air, and they must
        // still be paid in full.
        EXPECT_EQ(wallet(), amountShown());
        EXPECT_EQ(EconomyController::playerIntForKey("freeGiftsCollected"), 1);
    }
}

TEST_F(RewardsTest, AGiftThatIsNotOpenedWaits) {
    // Once wide and once tall, because the way to the gift and back must work in both.
    for (const auto& [width, height] : {std::pair(1280, 720), {720, 1280}}) {
        SCOPED_TRACE(width);
        launch();
        Screen::open(Screen::Kind::none, width, height);
        scene->seconds(1);
        EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 0);
        flyFor(40);
        waitFor("GameOverMenu");
        for (const char* way : {"Escape", "arrow"}) {
            SCOPED_TRACE(way);
            tap("Offers/GameOverFreeGift/Banner/Take", 1);
            // Made a string so that the text is compared and not the two pointers.
            if (way == std::string("Escape"))
                press(Key::Escape, 2);
            else
                tap("TopButtons/FreeGiftBackButton/backbutton");
            EXPECT_FALSE(shows("FreeGiftButtons") || shows("FreeGiftActivator") || shows("FreeGiftBackButton"));
            // Going back takes the gift's panels away but does not use it up, so the second way
            // can be tried on the same gift.
            EXPECT_TRUE(shows("GameOverMenu") && EconomyController::freeGiftAvailable());
        }
        tap("Offers/GameOverFreeGift/Banner/Take", 1);
        tap("FreeGiftButtons/Row/Open", 0.2);
        // Once the gift is being opened, Escape no longer turns back.
        press(Key::Escape);
        waitFor("FreeGiftMoney");
        EXPECT_FALSE(EconomyController::freeGiftAvailable());
    }
}

TEST_F(RewardsTest, OnAPhoneLaterGiftsAreHalvedAndRoundedUpToFifty) {
    const struct {
        const char* store;
        // Half of 130 is 65, which goes up to the next fifty, 100. The first gift on a phone and
        // any gift on steam stay whole.
        int collected, coins;
    } rows[] = {{"google", 0, 130}, {"google", 1, 100}, {"steam", 1, 130}};
    for (const auto& row : rows) {
        launch({{"store", row.store}});
        // One entry only, so the draw is certain and the sums can be worked out.
        LootDropTableController::instance().addChunkedLootEntry("fixed", 1, "130", 1);
        game->freeGiftDisplay->chunkedLootTable = "fixed";
        EconomyController::setPlayerIntForKey("freeGiftsCollected", row.collected);
        game->menuController->object().send("claimFreeGift");
        scene->seconds(1);
        tap("FreeGiftButtons/Row/Open");
        EXPECT_EQ(amountShown(), row.coins) << row.store << row.collected;
    }
}

TEST_F(RewardsTest, AGiftIsWholeWheneverTheGameIsClosed) {
    // Once before the coins have landed and once while they are being counted in.
    for (const double wait : {0.1, 3.6}) {
        launch();
        // The amount of the first gift, read from the table under index 0.
        const int gift = std::stoi(LootDropTableController::instance().dropChunkedLoot("free_gift_amount", 0));
        game->menuController->object().send("claimFreeGift");
        scene->seconds(1);
        tap("FreeGiftButtons/Row/Open", wait);
        // Makes sure that the game is closed too early, or the next start would have nothing to
        // make good.
        EXPECT_LT(wallet(), gift);
        closeAndStartAgain();
        EXPECT_EQ(wallet(), gift) << wait;
        EXPECT_FALSE(EconomyController::freeGiftAvailable());
    }
}

TEST_F(RewardsTest, EachDayBringsItsRewardOnce) {
    launch();
    // Without a last time the reward is due at once.
    EconomyController::removeKey("last daily reward time");
    const auto claim = [&] {
        game->menuController->object().send("claimDailyReward");
        scene->seconds(3);
    };
    claim();
    const int first = amountShown();
    EXPECT_EQ(wallet(), first);
    tap("BonusCoinContinueButtons/Row/Continue");
    EXPECT_TRUE(shows("FitoutMiddleButtons") && !shows("GameOverMenu")) << "back to where it was claimed";
    claim();
    // The second claim on the same day must leave the wallet as it was.
    EXPECT_EQ(wallet(), first);

    // Moves the last claim 25 hours back, so the next day's reward is due without waiting.
    EconomyController::setPlayerStringForKey("last daily reward time",
                                             timeText(toLocalTime(CloudTime::UtcTime() - std::chrono::hours(25))));
    // Takes the table out and leaves an empty one, so the claim finds no reward. The table is put
    // back below, and the same day can then be claimed.
    const auto week = std::exchange(EconomyController::instance()->dailyRewards, {});
    claim();
    EXPECT_TRUE(EconomyController::dailyRewardAvailable()) << "a day without a reward is not used up";
    EconomyController::instance()->dailyRewards = week;
    claim();
    const int second = amountShown();
    EXPECT_GT(second, first);
    closeAndStartAgain();
    // Both days were paid and stored, and the claim without a reward added nothing.
    EXPECT_EQ(wallet(), first + second);
    EXPECT_FALSE(EconomyController::dailyRewardAvailable());
}

TEST_F(RewardsTest, TheSeventhDayBringsANewPilot) {
    launch();
    EconomyController::removeKey("last daily reward time");
    const int pilots = SpecialCharacterController::instance()->totalNormalCharactersUnlocked();
    EconomyController::setPlayerIntForKey("dailyRewardsUnlocked", 7);
    game->menuController->object().send("claimDailyReward");
    // No time passes after the claim, so the pilot has to be kept even if none of the show is
    // seen.
    closeAndStartAgain();
    EXPECT_EQ(SpecialCharacterController::instance()->totalNormalCharactersUnlocked(), pilots + 1);
    EXPECT_EQ(wallet(), 0);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 0);
}

TEST_F(RewardsTest, TheSeventhDayPaysTicketsToWhoeverHasAllPilots) {
    launch();
    for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters)
        EconomyController::unlockItem(pilot->characterID);
    // Kept as text, because it is compared with texts on the screen.
    const std::string tickets = EnvironmentController::stringForKey("ticket reward for normal duplicate");
    EconomyController::removeKey("last daily reward time");
    EconomyController::setPlayerIntForKey("dailyRewardsUnlocked", 7);
    game->menuController->object().send("claimDailyReward");
    waitFor("FreeTicketMoney");
    // With no pilot left to win, the day pays what a duplicate would.
    EXPECT_EQ(textOf("FreeTicketMoney/Gift/Text"), tickets);
    scene->seconds(3);
    EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), tickets);
    EXPECT_FALSE(shows("FreeTicketMoney"));
    closeAndStartAgain();
    EXPECT_EQ(std::to_string(EconomyController::playerGoldenTickets()), tickets);
}

TEST_F(RewardsTest, ABoostIsPaidOnceAndOnlyFromWhatTheWalletHolds) {
    for (const int coins : {1000, 10}) {
        launch();
        // Otherwise the first boost would be free and show no price.
        EconomyController::setPlayerStringForKey("player_has_had_free_boost", "YES");
        EconomyController::incrementWallet(coins);
        game->showPanelWithName("GameOverBoost");
        waitFor("GameOverBoost");
        const int price = std::stoi(textOf("Offers/GameOverBoost/Banner/Coins/Text"));
        // Three clicks without a frame between them, so nothing on the screen has changed yet to
        // keep the second one from paying again.
        for (int taps = 0; taps < 3; ++taps)
            game->menuController->object().find("Offers/GameOverBoost/Banner/Coins")->component<Button>()->click();
        scene->seconds(1);
        EXPECT_EQ(wallet(), coins >= price ? coins - price : coins);
        const AchievementGroup& customer =
            *AchievementController::instance()->groupOfLevel("achievement_hey_boost_spender");
        // Progress counts coins that were really spent: the price once, or 0 when the wallet held
        // too little.
        EXPECT_EQ(customer.ProgressForLevel(customer.currentLevel()), coins - wallet());
        EXPECT_EQ(shows("ItemSelectFromBoostBackButton"), coins >= price);
    }
}

TEST_F(RewardsTest, EachOfferOfABoostCanBeTaken) {
    launch();
    EconomyController::setPlayerStringForKey("player_has_had_free_boost", "YES");
    EconomyController::incrementWallet(5000);
    // What keeps one offer from being paid twice must not block the next one.
    for (int offer = 0; offer < 2; ++offer) {
        SCOPED_TRACE(offer);
        game->showPanelWithName("GameOverBoost");
        waitFor("GameOverBoost");
        const int before = wallet();
        game->menuController->object().find("Offers/GameOverBoost/Banner/Coins")->component<Button>()->click();
        // Paid in the click itself, before any time passes.
        EXPECT_LT(wallet(), before);
        scene->seconds(1);
        game->moveOutAllPanels();
        scene->seconds(1);
    }
}

TEST_F(RewardsTest, TheFirstBoostStaysFreeUntilItIsTaken) {
    const std::string coins = "Offers/GameOverBoost/Banner/Coins";
    launch();
    const auto isFree = [&] {
        game->showPanelWithName("GameOverBoost");
        waitFor("GameOverBoost");
        // A free offer has no price written on it.
        return textOf((coins + "/Text").c_str()).empty();
    };
    EXPECT_TRUE(isFree());
    game->moveOutAllPanels();
    scene->seconds(1);
    EXPECT_TRUE(isFree()) << "after a look at something else";
    closeAndStartAgain();
    EXPECT_TRUE(isFree()) << "at the next start";
    tap(coins);
    // Taken without a coin in the wallet.
    EXPECT_TRUE(EconomyController::itemIsUnlocked("item_double_guns"));
    closeAndStartAgain();
    // Enough coins for an ordinary offer, so an empty price would now mean that a second boost is
    // given away.
    EconomyController::incrementWallet(1000);
    EXPECT_FALSE(isFree());
}

TEST_F(RewardsTest, TheFirstFlightsBringAGiftAndASafeAndTheNextDayItsReward) {
    // Adds up the amounts shown by gift, safe and daily reward, to be compared with the wallet at
    // the very end.
    int shown = 0;
    const auto noteAmount = [&] {
        waitFor("FreeGiftMoney");
        shown += amountShown();
    };
    launch();
    EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 0);
    // Counts today's reward as taken, so that it does not come between the first flights.
    EconomyController::dailyRewardDidActivate();
    flyFor(40);
    waitFor("GameOverMenu");
    tap("Offers/GameOverFreeGift/Banner/Take");
    tap("FreeGiftButtons/Row/Open", 0);
    noteAmount();
    waitFor("FreeGiftButtons");
    tap("FreeGiftButtons/Row/Continue");
    tap("GameOverMenu/Row/Restart");

    // The 40 points of the first flight are still in the machine: 40 + 70 = 110 opens the safe at
    // 100.
    flyFor(70);
    waitFor("MysteryBoxUnlockBanner");
    noteAmount();
    waitFor("GameOverMenu");
    EXPECT_EQ(textOf("CoinsPanel/Coins/Text"), std::to_string(shown));

    closeAndStartAgain();
    // Puts the last reward 25 hours back, which stands for the next day.
    EconomyController::setPlayerStringForKey("last daily reward time",
                                             timeText(toLocalTime(CloudTime::UtcTime() - std::chrono::hours(25))));
    flyFor(5);
    waitFor("GameOverMenu");
    tap("Offers/GameOverDailyReward/Banner/Take", 0);
    noteAmount();
    closeAndStartAgain();  // before a coin has landed
    EXPECT_EQ(wallet(), shown);
}

}  // namespace game
