#include "ui/WholeGame.h"

namespace game {

using SavedPlayer = WholeGame;

/// `saved-player` was written by the game of December 2026 after a quarter of an hour of play.
TEST_F(SavedPlayer, OfAnEarlierVersionFindsEverythingAgain) {
    folder.emplace();
    std::filesystem::copy("tests/store/saved-player", folder->path, std::filesystem::copy_options::recursive);
    launch({}, true);
    EXPECT_EQ(EconomyController::playerWallet(), 243);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 10);
    EXPECT_EQ(EconomyController::playerTopScore(), 220);
    EXPECT_EQ(EconomyController::playerTotalKills(), 686);
    EXPECT_EQ(EconomyController::playerDeaths(), 8);
    for (const char* pilot : {"goodguy_cat_zoomly", "goodguy_shark", "goodguy_dog"})
        EXPECT_TRUE(EconomyController::playerHasKey(pilot + std::string("unlocked"))) << pilot;
}

}  // namespace game
