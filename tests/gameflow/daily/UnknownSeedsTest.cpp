/*
 * Launches the game and checks, key by key, that its random streams were not started from the
 * fixed seed that the key alone would give.
 */
#include "config/DeterministicController.h"
#include "ui/WholeGame.h"

namespace game {

using UnknownSeeds = WholeGame;

TEST_F(UnknownSeeds, NoStreamOfAFlightStartsFromTheSeedOfItsKey) {
    launch();
    DeterministicController& streams = *DeterministicController::instance();
    for (const char* key :
         {"ObjectiveGoalSpawns", "PowerupSpawns", "PowerupChoice", "PowerupEnemyDrop", "CollectableSpawns",
          "PowerupAutoDrops", "MissionSelection", "WaveSelection", "EnemySpawns"}) {
        // Drawn first, because the next call starts the key's stream again.
        const int drawn = streams.RandomForKey(key).Range(0, 1 << 30);
        PRNG& always = streams.InitializeRandomForKeyWithFixedSeed(key);
        // The stream may already have advanced, so its number is sought among the first 20 of the
        // fixed one. With 2^30 possible values a chance match is very unlikely.
        for (int i = 0; i < 20; ++i)
            EXPECT_NE(always.Range(0, 1 << 30), drawn) << key;  // the hangar may have drawn some
    }
}

}  // namespace game
