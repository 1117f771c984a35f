#include "foundation/NotificationServer.h"
#include "screens/hud/BossHealthBanner.h"
#include "screens/hud/StatusBanner.h"
#include "ui/WholeGame.h"

namespace game {

namespace {

class Banners : public WholeGame {};

TEST_F(Banners, TheBossBarFlashesWhenHeHealsAndLeavesWithHim) {
    launch();
    game->showPanelWithName("BossHealthBanner");
    scene->seconds(0.5);
    const Ref<BossHealthBanner> bar = findComponent<BossHealthBanner>();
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
    post("ShowStatusBannerNotification", "A present");
    scene->seconds(1.4);
    post("ShowStatusBannerNotification", "A boss");
    scene->seconds(1.4);
    const Ref<SceneObject> strip = findComponent<StatusBanner>()->firstBanner->object();
    EXPECT_TRUE(strip->isActive());
    scene->seconds(1.4);
    EXPECT_FALSE(strip->isActive());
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
    game->interfacePanels->panelWithName("ContinueBannerThermometer")->object().send("tapToGoAwayWasTapped");
    scene->seconds(0.6);
    EXPECT_EQ(textOf(digit), std::to_string(first));
    tap("ContinueBannerThermometer/Banner/Counter", 0.1);
    EXPECT_EQ(textOf(digit), std::to_string(first - 2));
    for (int frame = 0; frame < 600 && textOf(digit) != "0"; ++frame) scene->frames();
    const Ref<SceneObject> circle = game->menuController->object().find(digit);
    for (int frame = 0; frame < 600 && circle->localScale().x > 0.1f; ++frame) scene->frames();
    scene->seconds(0.15);
    EXPECT_TRUE(shows("ContinueBannerThermometer"));
    EXPECT_EQ(circle->localScale().x, 1) << "its circle does not leave empty";
    scene->seconds(1);
    EXPECT_FALSE(shows("ContinueBannerThermometer"));
}

}  // namespace

}  // namespace game
