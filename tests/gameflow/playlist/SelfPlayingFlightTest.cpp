/*
 * Flies the whole game twice with the same recorded finger and the same random seed, and expects
 * the same course both times. Each flight writes the recording, builds a new world, loads the main
 * scene and gathers events, enemies, ship places and the log into a story. The first story must
 * contain what belongs to a flight; the second is compared with it. Data kept from one flight
 * would change the other, so it is removed before each.
 */
#include <cmath>
#include <fstream>
#include <map>
#include <set>

#include "TestScene.h"
#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/PlayerController.h"
#include "player/pickups/PowerupController.h"

namespace game {
namespace {

/// The real game, flown by a recorded finger.
struct SelfPlayingFlight : testing::Test {
    struct Story {
        std::map<std::string, int> posts;
        std::set<std::string> kindsOfEnemies;
        // The highest count seen, so a later reset cannot lower it.
        int waves = 0;
        float leftmost = 0, rightmost = 0;  // places of the ship
        std::vector<std::string> log;
    };

    /// The finger sweeps along the screen's lower edge and is lifted now and then, so that pickups come to the ship.
    static void recordFinger(const std::filesystem::path& path, int frames) {
        std::ofstream file(path);
        bool isDown = false;
        // A cycle lasts 300 frames. The finger touches at 200, moves until 209, is lifted at 212
        // and touches again at 302.
        for (int frame = 200; frame < frames; frame += 3) {
            const bool lifted = frame % 300 > 210;
            // `isDown` still holds the state of the step before, so it may be updated only after
            // this line. A finger that stays lifted writes nothing.
            const char* phase = lifted ? isDown ? "ended" : nullptr : isDown ? "moved" : "began";
            isDown = !lifted;
            // The sweep goes from 320 to 960 on a screen 1280 wide, and back again in about 628
            // frames.
            if (phase)
                file << frame << " touch 1 " << phase << ' ' << int(640 + 320 * std::sin(frame * 0.01)) << ' ' << 90
                     << '\n';
        }
    }

    Story fly(int seconds) const {
        // The folder belongs to the test and is shared by both flights.
        std::filesystem::remove_all(folder.path / "data");
        recordFinger(folder.path / "finger", seconds * 60);
        // Declared before the scene and so destroyed after it: the observers hold a reference to
        // it.
        Story story;
        TestScene scene;
        Outside::current().keepDataIn(folder.path / "data");
        Outside::current().set("verboseLogging", "yes");
        Outside::current().set("isappstoredemo", "yes");
        // Has to be set for each flight, or the second would go on with the numbers where the
        // first left off.
        Random::seed(3);
        Screen::open(Screen::Kind::none, 1280, 720);
        Input::replay(folder.path / "finger");
        Assets::current().readFolder("content");
        EXPECT_TRUE(Assets::current().loadScene("main"));

        GameController& game = *GameController::instance();
        NotificationServer& server = NotificationServer::instance();
        for (const char* event : {"EnemyWasDestroyedNotification", "cameraShakeNotification",
                                  "CoinWasPickedUpNotification", "PowerupWasPickedUp", "GameOverNotification"})
            server.addObserver(&game.object(), event, [&story, event] { ++story.posts[event]; });
        server.addObserver(&game.object(), "EnemyWasSpawnedNotification", [&story](const Value& enemy) {
            story.kindsOfEnemies.insert(enemy.as<EnemyController>()->enemyID);
        });
        // Steps of a tenth of a second: the present comes at 10 seconds, the protection ends at
        // 35, and the bullet at 50 leaves ten seconds of a one-minute flight for the end.
        for (int i = 0; i < seconds * 10; ++i) {
            game.player->godMode = i < 350;  // nobody watches out: it would be over too soon
            if (i == 100)
                game.powerups->spawnPowerupAtPosition("powerup_weapons",
                                                      game.player->object().position());  // balloons may fly by unhurt
            if (i == 500)  // the first minute is too gentle to be sure of an end
                instantiate(*Assets::current().blueprint("enemy_bullet")).setPosition(game.player->object().position());
            scene.seconds(0.1);
            const float x = game.player->object().position().x;
            story.leftmost = std::min(story.leftmost, x);
            story.rightmost = std::max(story.rightmost, x);
            story.waves = std::max(story.waves, game.playlist->waveCount);
        }
        story.log = scene.log;
        return story;
    }

    TemporaryFolder folder;
};

TEST_F(SelfPlayingFlight, HasAllThatBelongsToAFlightAndComesOutTheSameAgain) {
    const Story first = fly(60);
    EXPECT_GE(first.kindsOfEnemies.size(), 3u);
    EXPECT_GE(first.waves, 5);
    EXPECT_LT(first.leftmost, -2);
    EXPECT_GT(first.rightmost, 2);
    for (const char* event : {"EnemyWasDestroyedNotification", "cameraShakeNotification", "CoinWasPickedUpNotification",
                              "PowerupWasPickedUp", "GameOverNotification"})
        EXPECT_TRUE(first.posts.contains(event)) << event;

    const Story second = fly(60);
    EXPECT_EQ(first.posts, second.posts);
    // Runs to the end of the longer log, so a missing tail is reported too. It stops at the first
    // line that differs, since that is where the flights part.
    for (std::size_t i = 0; i < std::max(first.log.size(), second.log.size()); ++i)
        ASSERT_EQ(i < first.log.size() ? first.log[i] : "the end", i < second.log.size() ? second.log[i] : "the end")
            << "line " << i;
}

}  // namespace
}  // namespace game
