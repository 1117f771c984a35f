/*
 * Gives tests the main scene loaded from the content folder, without a window and with a fixed
 * seed. A test first calls bootIntoTheHangar() to run the frames that start the game, then may
 * listen() and look into `heard`.
 */
#pragma once
#include "TestScene.h"
#include "engine/core/Random.h"
#include "engine/draw/Screen.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"

namespace game {

/// The real game before its first frame.
struct MainScene : testing::Test {
    MainScene() {
        Random::seed(1);
        Screen::open(Screen::Kind::none, 1280, 720);
        Assets::current().readFolder("content");
        Assets::current().loadScene("main");
        ZDebug::SetLogLevel(LogLevel::All);
        game = GameController::instance();
    }

    void playUntilItLogs(const char* text) {
        // Gives up after 600 frames, and runs none if the text is already in the log.
        for (int frame = 0; frame < 600 && !scene.logged(text); ++frame) scene.frames();
        ASSERT_TRUE(scene.logged(text)) << text;
    }
    /// Past the tutorial.
    void bootIntoTheHangar() {
        playUntilItLogs("running bootstrap config script");
        EconomyController::setPlayerStringForKey("hasSeenTutorial", "YES");
        EconomyController::setPlayerStringForKey("last daily reward time", "2100-01-01");  // or the week would open
        scene.seconds(2);
    }
    /// Writes these notifications down in `heard` as they come.
    void listen(std::initializer_list<const char*> names) {
        // The observers keep only the pointer to each name, so pass string literals or other text
        // that outlives them.
        for (const char* name : names)
            NotificationServer::instance().addObserver(&game->object(), name, [this, name] { heard.push_back(name); });
    }

    TestScene scene;
    Ref<GameController> game;
    std::vector<std::string> heard;
};

}  // namespace game
