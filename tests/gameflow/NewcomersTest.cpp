#include "gameflow/Newcomers.h"

#include <set>

#include "foundation/NotificationServer.h"
#include "player/ArmedFlight.h"
#include "store/EconomyController.h"

namespace game {
namespace {

class NewcomersInFlight : public ArmedFlight {
protected:
    /// A present that holds one thing that is there from the start, and one that comes with the first boss.
    static std::set<std::string> drawn() {
        constexpr const char* kSetting = "powerup weapons loot table";
        const std::string usual = EnvironmentController::stringForKey(kSetting);
        for (const char* gun : {"item_wide_gun", "item_rocket_gun"})
            LootDropTableController::instance().addChunkedLootEntry("two_guns", 1, gun, 1);
        EnvironmentController::addEnvironmentValueForKey("two_guns", kSetting);
        std::set<std::string> guns;
        for (int i = 0; i < 40; ++i) guns.insert(Newcomers::drawFromPresent(kSetting));
        EnvironmentController::addEnvironmentValueForKey(usual, kSetting);
        return guns;
    }
};

TEST_F(NewcomersInFlight, ABeatenBossBringsAGunThatStays) {
    launch();
    fly();
    EXPECT_EQ(drawn(), std::set<std::string>({"item_wide_gun"}));
    int news = 0;
    NotificationServer::instance().addObserver(&game->object(), "ShowStatusBannerNotification", [&] { ++news; });
    post("BossDidDieNotification");
    scene->seconds(10);
    EXPECT_EQ(news, 1);
    EXPECT_EQ(drawn().size(), 2u);

    EconomyController::save();
    launch({}, true);
    EXPECT_EQ(drawn().size(), 2u);
    EXPECT_FALSE(Newcomers::hasCome("item_cannon"));
}

TEST_F(NewcomersInFlight, WhoPlayedBeforeThereWereStepsHasEverything) {
    launch();
    EXPECT_FALSE(Newcomers::hasCome("item_cannon"));
    EconomyController::removeKey("meetsNewcomersStepByStep");
    EconomyController::save();
    launch({}, true);
    EXPECT_TRUE(Newcomers::hasCome("item_cannon"));
    EXPECT_TRUE(Newcomers::hasCome("avalanche"));
}

}  // namespace
}  // namespace game
