#include <gmock/gmock.h>

#include "store/PersistentStorage.h"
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

/// `saved-after-hours`: so was this one, with pilots of high levels, medals and tickets.
TEST_F(SavedPlayer, OfAnEarlierVersionKeepsEachEntry) {
    folder.emplace();
    std::filesystem::copy("tests/store/saved-after-hours", folder->path, std::filesystem::copy_options::recursive);
    std::map<std::string, std::string> saved;
    {
        const TestScene other;
        const PersistentStorage storage(folder->path / "core.dmp");
        for (const std::string& key : storage.allKeys()) saved[key] = storage.stringForKey(key);
    }
    ASSERT_EQ(saved["goodguy_octopus_level"], "5");
    startsAsSaved = dailyRewardWaits = true;
    launch({}, true);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 42);
    // The test starts before the save was made: what was to run from then on runs from now on.
    for (const char* key : {"playergameloadcount", "last daily reward time", "item_wide_gun tryout start time"})
        EXPECT_EQ(saved.erase(key), 1u);
    // His starfish earn the seal now, whoever has found them. Who waited before waits behind it.
    const std::string waited = std::exchange(saved["secretunlockcharacterid"], "goodguy_seal");
    EXPECT_THAT(EconomyController::playerStringForKey("SecretUnlockOtherCharacterIDs"), testing::StartsWith(waited));
    for (const auto& [key, value] : saved)
        EXPECT_EQ(EconomyController::instance()->stateHolder->stringForKey(key), value) << key;
}

}  // namespace game
