/*
 * Starts the main scene and follows it from the first objects that wake to a flight under way. The
 * tests step through frames and read the log, the notifications and the panels, because much of
 * the start is spread over several frames. Settings that steer the start have to be in place
 * before bootIntoTheHangar(). Further tests cover the validation of all quests and a status shown
 * by a script.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "engine/data/Preferences.h"
#include "engine/input/Input.h"
#include "gameflow/MainScene.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"

namespace game {
namespace {

using GameControllerBootTest = MainScene;

TEST_F(GameControllerBootTest, WakesFourObjectsInAFrameAndThenAsksTheStore) {
    // Filled up to a multiple of four, so that every frame wakes exactly four and the loop below
    // ends with the list. Ten objects, for example, become twelve and are counted as 4, 8 and 12.
    auto& list = game->bootstrapObjects;
    while (list.size() % 4) list.push_back(scene.object("Nobody"));
    playUntilItLogs("preboot complete");
    const auto woken = [&] {
        return std::ranges::count_if(scene.log, [](auto& line) { return line.find("] bootstrap: ") != line.npos; });
    };
    // The first four are already awake when the message appears, so the count is checked before a
    // frame is played.
    for (int expected = 4; expected <= int(list.size()); expected += 4) {
        EXPECT_EQ(woken(), expected);
        scene.frames();
    }
    EXPECT_FALSE(scene.logged("running bootstrap config script")) << "the wait for the store begins only now";
    scene.frames();
    EXPECT_TRUE(scene.logged("running bootstrap config script"));
    EXPECT_FALSE(scene.logged("starting ad networks"));
    scene.frames();
    EXPECT_TRUE(scene.logged("starting ad networks"));
}

TEST_F(GameControllerBootTest, GoesOnWithoutACloudThatNeverAnswers) {
    playUntilItLogs("bootstrap: Economy");
    // Taken back after the economy has woken, so that the start waits for an answer that does not
    // come.
    PlatformSpecificCloudSave::instance().cloudHasBooted = false;
    // Just under ten seconds at sixty frames a second, and the loading screen must still be there.
    // The next 90 frames lead past the limit.
    scene.frames(590);
    EXPECT_TRUE(game->interfacePanels->panelIsShowing("PregameLoadScreen"));
    scene.frames(90);
    scene.expectError("going on without the cloud");
    EXPECT_TRUE(game->hasBooted);
    EXPECT_FALSE(game->interfacePanels->panelIsShowing("PregameLoadScreen"));
}

TEST_F(GameControllerBootTest, ANewPlayerIsTaughtAndFliesOnWithHisScoreInSight) {
    // Listening begins before the first frame, since the order of all six is checked from the
    // start of the boot.
    listen({"BootstrapDidCompleteNotification", "GameWillBeginNotification", "GameShouldLoadNotification",
            "GameShouldClearNotification", "GameShouldRestartNotification", "TutorialWillStartNotification"});
    scene.seconds(2);
    EXPECT_THAT(heard, testing::ElementsAre("BootstrapDidCompleteNotification", "GameWillBeginNotification",
                                            "GameShouldLoadNotification", "GameShouldClearNotification",
                                            "GameShouldRestartNotification", "TutorialWillStartNotification"));
    EXPECT_FALSE(game->playlist->currentQuest) << "he is still reading how to steer";
    game->hideTutorialInputIntro();
    scene.seconds(10);
    EXPECT_EQ(game->playlist->waveCount, 0) << "the lessons wait for him";
    // The key stays down until it is released below, so he fires all through the lessons.
    Input::feed(KeyMoved{Key::Space, true});
    // The limit keeps a lesson that does not end from hanging the test. Each round protects him
    // for two seconds and plays one, so there is no gap in which he could be hit.
    for (int second = 0; second < 60 && game->shouldShowTutorial(); ++second) {
        game->player->unbreakableForSeconds(2);
        scene.seconds(1);
    }
    Input::feed(KeyMoved{Key::Space, false});
    EXPECT_FALSE(game->shouldShowTutorial());
    EXPECT_EQ(game->playlist->currentQuest, game->playlist->mainQuest);
    EXPECT_TRUE(game->interfacePanels->panelIsShowing("ScorePanel"));

    scene.seconds(3);  // what protected him so far is over
    Health& health = *game->player->playerHealth;
    health.takeHit(1);
    EXPECT_FALSE(game->player->isDead) << "the shield of the lessons takes one more hit";
    // Long enough for an ordinary shield to return: the next test sees one back after four
    // seconds. Here it must stay away, so that the second hit is deadly.
    scene.seconds(5);
    EXPECT_FALSE(health.shieldVisuals->isActive()) << "and does not grow back";
    health.takeHit(1);
    EXPECT_TRUE(game->player->isDead);
    EconomyController::incrementCurrentScore(500);
    scene.seconds(3);
    EXPECT_TRUE(game->interfacePanels->panelIsShowing("ContinueBanner")) << "it is a flight like any other";
}

TEST_F(GameControllerBootTest, TheShieldOfTheFirstFlightIsSeenAgainWhenItHasGrownBack) {
    scene.seconds(2);
    Health& health = *findComponent<Health>();
    // Takes exactly what the shield holds, so it is used up without costing the player his life.
    health.takeHit(health.shield);
    scene.seconds(4);
    EXPECT_TRUE(health.shieldVisuals->isActive());
    EXPECT_NEAR(health.shieldVisuals->localScale().x, 1, 0.01f);
}

TEST_F(GameControllerBootTest, WhoOwnsNoPilotToDrawFromGetsTheFirstOne) {
    // Asks for a random pilot while the player owns none, so the draw has nothing to choose from
    // and must fall back.
    EnvironmentController::addEnvironmentValueForKey("yes", "forceRandomCharacterAtStart");
    bootIntoTheHangar();
    EXPECT_EQ(game->currentCharacterKey, "goodguy_cat_zoomly");
    EXPECT_NE(game->currentTerrainTag(), "");
}

TEST_F(GameControllerBootTest, FollowsWhatIsSetForTheDevice) {
    EnvironmentController::addEnvironmentValueForKey("yes", "forceRandomLanguageAtStart");
    // This setting belongs to the screen and not to the scene, so it is kept here and put back at
    // the end for other tests.
    const int samples = Screen::antialiasing();
    // Not a number of samples the screen can use; 8 is what comes of it.
    preferences().setInt("Antialiasing", 9);
    NotificationServer::instance().addObserver(&game->object(), "BootstrapDidCompleteNotification", [] {
        // Leaves one language to draw from, which makes a random choice certain. The draw comes
        // after this notification, so the change is in time.
        LocalizationController::instance()->supportedLanguages = {SystemLanguage::French};
    });
    bootIntoTheHangar();
    EXPECT_EQ(LocalizationController::instance()->currentLanguage, SystemLanguage::French);
    EXPECT_EQ(Screen::antialiasing(), 8);
    Screen::setAntialiasing(samples);
}

TEST_F(GameControllerBootTest, EveryQuestOfTheGameFindsItsMissionsAndWaves) {
    bootIntoTheHangar();
    PlaylistController& playlist = *game->playlist;
    playlist.defaultEnemyKey = "nobody";  // a wave of that kind would count as one that found none
    playlist.prepareForValidation();
    // The errors of all quests and passes gather in the playlist, so one look at the end covers
    // them and a failure lists them together.
    for (const std::string& name : Assets::current().names(TypeOf<QuestDefinition>::info))
        for (int pass = 0; pass < 20; ++pass) Assets::current().get<QuestDefinition>(name)->validationPass(playlist);
    EXPECT_THAT(playlist.validationErrors, testing::IsEmpty());
}

// Uses a bare scene, because MainScene brings a controller with it and the first check needs a
// world without one.
TEST(GameController, IsFoundOnceItIsThere) {
    TestScene scene;
    EXPECT_FALSE(GameController::instance());
    scene.add<GameController>();
    EXPECT_TRUE(GameController::instance());
}

TEST_F(MainScene, AScriptShowsAStatusInThePlayersLanguage) {
    bootIntoTheHangar();
    // The entry has a small key while the script writes it in capitals, so the lookup must not
    // depend on case.
    LocalizationController::instance()->currentLanguageDictionary["shield_up"] = "Shield up!";
    NotificationServer::instance().addObserver(nullptr, "ShowStatusBannerNotification",
                                               [&](const Value& what) { heard.push_back(what.toText()); });
    CommandDispatch::execute("showStatus\tSHIELD_UP");
    EXPECT_EQ(heard, std::vector<std::string>{"Shield up!"});
}

}  // namespace
}  // namespace game
