/*
 * Plays a frame of a scene that holds little more than a CommandTester and the configuration
 * texts, then expects a configured cost above zero.
 */
#include "devtools/debug/CommandTester.h"

#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"

namespace game {

TEST(CommandTester, GivesASceneTheSettingsOfTheGame) {
    TestScene scene;
    Assets::current().readFolder("content");
    scene.build("object Test\n    object Texts @Configuration\n    CommandTester\n");
    scene.frames();
    EXPECT_GT(EnvironmentController::intForKey("mystery box cost"), 0);
}

}  // namespace game
