/*
 * Checks the banners shown during a flight: the health bar of a boss, the strip with news, the
 * progress of a quest and the countdown for a continue. Most tests post notifications or set
 * scores by hand, let the scene run for a known time and then read texts and fills. The times
 * matter, as they are chosen to fall before or after the moment at which a banner changes.
 */
#include "config/CommandDispatch.h"
#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "screens/hud/BossHealthBanner.h"
#include "screens/hud/StatusBanner.h"
#include "ui/WholeGame.h"
#include "ui/language/LocalizationController.h"

namespace game {

namespace {

class Banners : public WholeGame {};

TEST_F(Banners, TheBossBarFlashesWhenHeHealsAndLeavesWithHim) {
    launch();
    game->showPanelWithName("BossHealthBanner");
    scene->seconds(0.5);
    const Ref<BossHealthBanner> bar = findComponent<BossHealthBanner>();
    // The fall to 0.4 must leave the colour alone, and the rise from 0.4 to 0.6 must change it, so
    // the order of the two values matters.
    for (const auto& [health, flashes] : {std::pair{0.4f, false}, {0.6f, true}}) {
        post("BossHealthDidUpdateNotification", health);
        scene->seconds(0.1);
        EXPECT_EQ(bar->thermometer->fillAmount, health);
        EXPECT_EQ(bar->thermometer->color != bar->normalColor, flashes);
    }
    post("BossDidDieNotification");
    scene->seconds(0.5);
    EXPECT_FALSE(shows("BossHealthBanner"));
}

TEST_F(Banners, EachLineOfNewsHasItsFullTime) {
    launch();
    takeOff();
    // Counted from the first line, the second comes at 1.4 seconds. The strip must still be there
    // at 2.8, which is 1.4 after the second line, and be gone at 4.2.
    post("ShowStatusBannerNotification", "A present");
    scene->seconds(1.4);
    post("ShowStatusBannerNotification", "A boss");
    scene->seconds(1.4);
    const Ref<SceneObject> strip = findComponent<StatusBanner>()->firstBanner->object();
    EXPECT_TRUE(strip->isActive());
    scene->seconds(1.4);
    EXPECT_FALSE(strip->isActive());
}

TEST_F(Banners, NothingCutsABossShortAndTheRestFollowsHim) {
    launch();
    GameController::delayStartingPlaylist = true;  // no presents but those of the test
    takeOff();
    const Ref<StatusBanner> news = findComponent<StatusBanner>();
    // The boss has a banner of his own and is asked for first, so his text counts even if the
    // ordinary strip is active too. An empty string means that neither is showing.
    const auto shown = [&]() -> std::string {
        if (news->bossBanner->object().isActive()) return news->bossText->text;
        return news->firstBanner->object().isActive() ? news->myText->text : "";
    };
    // The second round shows that the queue is really empty after the first and that a boss can
    // interrupt again.
    for (const bool again : {false, true}) {
        SCOPED_TRACE(again);
        post("ShowStatusBannerNotification", "A gun");
        scene->seconds(0.5);
        CommandDispatch::execute("announceBoss\tBOSS_WHALE");
        scene->seconds(0.5);
        for (const char* present : {"A shield", "A saw"}) post("ShowStatusBannerNotification", present);
        // The boss has now been up for 0.5 + 2.3 = 2.8 seconds, although two lines of news arrived
        // meanwhile.
        scene->seconds(2.3);
        EXPECT_EQ(shown(), LocalizationController::stringForKey("BOSS_WHALE"));
        // The line that the boss cut off comes back first, then those posted during his time in
        // their order. Each look is 2 seconds after the last, and at the fourth nothing is left.
        for (const char* next : {"A gun", "A shield", "A saw", ""}) {
            scene->seconds(2);
            EXPECT_EQ(shown(), next);
        }
    }
}

TEST_F(Banners, TheBarOfTheQuestGoesOnAfterACrashAndAfterABoss) {
    launch();
    takeOff();
    scene->seconds(1);
    PlaylistController::instance()->currentQuest->repeatMIndex = 4;
    scene->seconds(3);
    // A reference, so each use of done reads the bar as it is at that moment; the two floats below
    // keep the earlier values for comparison.
    const float& done =
        game->menuController->object().find("QuestProgressBanner/Bar/Fill")->component<Image>()->fillAmount;
    const float beforeTheCrash = done;
    ASSERT_GT(beforeTheCrash, 0);
    EconomyController::incrementCurrentScore(40);
    EconomyController::incrementWallet(500);
    crash();
    tap("ContinueBannerCoins/Banner/Button", 3);
    EXPECT_GT(done, beforeTheCrash);

    const float beforeTheBoss = done;
    game->hidePanelWithName("QuestProgressBanner");
    scene->seconds(1);
    game->showPanelWithName("QuestProgressBanner");
    // Stops at the first frame in which the bar shows again. Waiting longer would hide a bar that
    // starts at zero and fills up.
    for (int frame = 0; frame < 9 && !shows("QuestProgressBanner"); ++frame) scene->frames();
    EXPECT_GE(done, beforeTheBoss) << "from the first moment";
}

TEST_F(Banners, TheContinueCountdownIsDeafUntilItIsInAndATapSkipsANumber) {
    launch();
    takeOff();
    EconomyController::incrementCurrentScore(40);
    EconomyController::incrementWallet(500);
    crashNow();
    for (int frame = 0; frame < 400 && !shows("ContinueBannerThermometer"); ++frame) scene->frames();
    const char* digit = "ContinueBannerThermometer/Banner/Counter/Digit";
    const int first = std::stoi(textOf(digit));
    // Sent straight to the panel in the moment it appears, when it must not react yet. The number
    // has to be unchanged 0.6 seconds later.
    game->interfacePanels->panelWithName("ContinueBannerThermometer")->object().send("tapToGoAwayWasTapped");
    scene->seconds(0.6);
    EXPECT_EQ(textOf(digit), std::to_string(first));
    tap("ContinueBannerThermometer/Banner/Counter", 0.1);
    // The tap takes the counter two down from where it began: with 5 on it, 3 is left.
    EXPECT_EQ(textOf(digit), std::to_string(first - 2));
    for (int frame = 0; frame < 600 && textOf(digit) != "0"; ++frame) scene->frames();
    const Ref<SceneObject> circle = game->menuController->object().find(digit);
    // The circle shrinks with each number. After the one for 0 it must be back at full size while
    // the panel is still leaving, and a second later the panel is gone.
    for (int frame = 0; frame < 600 && circle->localScale().x > 0.1f; ++frame) scene->frames();
    scene->seconds(0.15);
    EXPECT_TRUE(shows("ContinueBannerThermometer"));
    EXPECT_EQ(circle->localScale().x, 1) << "its circle does not leave empty";
    scene->seconds(1);
    EXPECT_FALSE(shows("ContinueBannerThermometer"));
}

TEST_F(Banners, TheContinueCountdownWaitsWhileTheTicketShopIsOverIt) {
    for (const auto& [width, height] : {std::pair(1280, 720), {720, 1280}}) {
        SCOPED_TRACE(width);
        launch({{"platform", "android"}, {"store", "google"}});
        Screen::open(Screen::Kind::none, width, height);
        scene->seconds(1);
        takeOff();
        EconomyController::incrementCurrentScore(40);
        EconomyController::incrementWallet(500);
        game->player->makeYourPeace();
        for (int frame = 0; frame < 400 && !shows("ContinueBannerThermometer"); ++frame) scene->frames();
        const char* digit = "ContinueBannerThermometer/Banner/Counter/Digit";
        scene->seconds(1.5);
        for (int visit = 0; visit < 2; ++visit) {
            const std::string left = textOf(digit);
            // Twelve seconds pass in the shop, and after Escape the digit must be the one read
            // before. The second between the visits lets the countdown run on, so the second visit
            // meets it in motion.
            tap("TicketsPanel/Tickets", 12);
            ASSERT_TRUE(shows("GoldenTicketShop"));
            press(Key::Escape);
            EXPECT_FALSE(shows("GoldenTicketShop"));
            EXPECT_EQ(textOf(digit), left);
            scene->seconds(1);
        }
        // After both visits the offer must still be open and the continue can be bought.
        tap("ContinueBannerCoins/Banner/Button", 0.5);
        EXPECT_TRUE(game->playerIsActive);
    }
}

}  // namespace

}  // namespace game
