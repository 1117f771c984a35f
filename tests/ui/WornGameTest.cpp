/*
 * Checks that the wearing-in finds all its buttons and leaves a first-time player with an empty
 * purse and the laser locked again.
 */
#include "ui/WornGame.h"

#include "ui/WholeGame.h"

namespace game {

using WornGame = WholeGame;

TEST_F(WornGame, HasSeenEachPageAndGivesBackWhatItTook) {
    needsFirstTime = true;
    launch();
    EXPECT_EQ(wearIn(*scene, *game), "") << "else `./test --all` sees these only for the first time";
    EXPECT_EQ(EconomyController::playerWallet(), 0);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 0);
    EXPECT_FALSE(EconomyController::itemIsUnlocked("item_laser"));
}

}  // namespace game
