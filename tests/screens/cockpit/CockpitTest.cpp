/*
 * Flies the game with its cockpit switched on and compares the instruments, the main camera's
 * viewport and the menus with what happens in flight. The choice is saved and takes effect at a
 * start, so the tests launch, choose and launch again before they look. After that the cockpit
 * comes and goes with the shape of the window, while its readings have to keep up with the flight.
 */
#include "devtools/debug/DebugSettings.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Texture.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"
#include "player/ArmedFlight.h"
#include "screens/cockpit/Cockpit.h"
#include "screens/cockpit/CockpitReactionPortrait.h"
#include "ui/language/LocalizationController.h"
#include "world/cameras/IncomingEnemyCamera.h"

namespace game {

namespace {

class InTheCockpit : public ArmedFlight {
protected:
    // The second launch keeps the saved preferences, without which the choice would be lost. It is
    // a toggle, so calling this twice switches the cockpit off again.
    void chooseItAndStartAnew() {
        DebugSettings::toggleFullWidescreen();
        preferences().save();
        launch({}, true);
    }
    Ref<SceneObject> part(const std::string& path) { return Cockpit::instance()->view->find(path); }
    std::string reading(const std::string& path) { return part(path)->component<Label>()->text; }
    // The colour's alpha tells whether the blip is lit: above 0 while an enemy is near, 0 once it
    // is gone.
    Color blip() { return part("Right/Radar/Screen/1")->component<Image>()->color; }
};

TEST_F(InTheCockpit, ADesktopHasNoneUntilThePlayerAsksForIt) {
    launch();
    EXPECT_FALSE(*Cockpit::visible);
    EXPECT_EQ(game->mainCamera->viewport.width, 1);
    chooseItAndStartAnew();
    EXPECT_TRUE(*Cockpit::visible);
    const Rect window = game->mainCamera->viewport;
    EXPECT_LT(window.width, 0.6f);
    // Gives a corner's x as a share of the screen's width, the same measure as the viewport's.
    // Corner 2 lies on the widget's right edge and corner 0 on its left.
    const auto edge = [this](const char* button, std::size_t corner) {
        const Ref<SceneObject> widget =
            game->menuController->object().find(std::string("FitoutMiddleButtons/") + button);
        return widget->component<WidgetRect>()->worldCorners()[corner].x / Screen::size().x;
    };
    EXPECT_LT(edge("PilotButton", 2), window.x) << "beside the window's rim, not across it";
    EXPECT_GT(edge("BoostButton", 0), window.right());
}

TEST_F(InTheCockpit, TheInstrumentsFollowAFlight) {
    launch();
    chooseItAndStartAnew();
    EXPECT_EQ(reading("Left/Time/Text"), "--:--");
    EXPECT_EQ(reading("Left/Pilot/Name"), "Zoomly");
    // The second flight expects the same numbers as the first, so time, kills and coins must start
    // from zero again.
    for (const bool again : {false, true}) {
        SCOPED_TRACE(again);
        fly();
        post("PauseGameNotification");
        scene->seconds(1);
        post("UnpauseGameNotification");
        EXPECT_EQ(reading("Left/Time/Text"), "00:02");
        EXPECT_FALSE(shows("QuestProgressBanner"));
        const Ref<EnemyController> enemy = enemyAt({1.5f, 0, 1});
        scene->seconds(0.1);
        EXPECT_GT(blip().a, 0);
        EXPECT_TRUE(part("Left/Pilot/Face/Alert")->isActive());
        enemy->takeDamage(1000);
        game->powerups->spawnCoinAtPosition(ship());
        catchUpgrade("item_laser");
        scene->seconds(1.5);
        EXPECT_EQ(blip().a, 0);
        EXPECT_TRUE(part("Left/Pilot/Face/Neutral")->isActive());
        EXPECT_EQ(CockpitReactionPortrait::instance()->neutralImage->picture->name,
                  "portraits/goodguy_cat_zoomly_reaction_neutral");
        EXPECT_EQ(reading("Left/Kills/Text"), "1");
        EXPECT_EQ(reading("Left/Coins/Text"), "1");
        EXPECT_EQ(reading("Right/Ring/Slots/4/Text"), "Popgun");
        EXPECT_TRUE(part("Right/Specials/Laser/indicator")->isActive());
        EXPECT_FALSE(part("Right/Specials/Gems/indicator")->isActive());
        crash();
        tap("GameOverMenu/Row/Restart", 3);
    }
}

TEST_F(InTheCockpit, ARecordShowsWhileItIsFlownAndRareEnemiesStartle) {
    launch();
    chooseItAndStartAnew();
    fly();
    EconomyController::incrementCurrentScore(70);
    // Without an earlier record the first points are already the best, and they show before the
    // flight is over.
    EXPECT_EQ(reading("Left/Best/Text"), "70");
    const Ref<EnemyController> rare = enemyAt({9, 0, 9}, "enemy_rare_piggy");
    // No time passes after the enemy appears, so the face must change at once, and back just as
    // quickly when it is culled.
    EXPECT_TRUE(part("Left/Pilot/Face/Alert")->isActive());
    rare->cull();
    EXPECT_TRUE(part("Left/Pilot/Face/Neutral")->isActive());
}

TEST_F(InTheCockpit, NoConsoleHidesThePilotOnHisPage) {
    launch();
    chooseItAndStartAnew();
    // The canvas is switched off while its object stays active, so isActive would not tell whether
    // the cockpit can be seen.
    const auto isSeen = [] { return Cockpit::instance()->view->component<Canvas>()->isEnabled(); };
    tap("FitoutMiddleButtons/PilotButton", 3);
    EXPECT_TRUE(isSeen());
    tap("Carousels/CharacterSelectName/Lines/nameButton", 3);
    ASSERT_TRUE(shows("CharacterDetailButtons"));
    EXPECT_FALSE(isSeen());
    press(Key::Escape, 3);
    EXPECT_TRUE(isSeen());
}

TEST_F(InTheCockpit, ALanguageIsSpokenFromTheMomentOfItsChoice) {
    launch();
    chooseItAndStartAnew();
    game->choosePilot("goodguy_dog");
    game->showFitOutScreen();
    scene->seconds(1);
    // Reads the labels straight after the change, without running a frame, so they can't wait for
    // the next update.
    const auto speak = [this](SystemLanguage language, const char* pilot, const char* gun) {
        LocalizationController::instance()->userRequestLanguageChange(language);
        EXPECT_EQ(reading("Left/Pilot/Name"), pilot);
        EXPECT_EQ(reading("Right/Ring/Slots/1/Text"), gun);
    };
    for (const bool inFlight : {false, true}) {
        SCOPED_TRACE(inFlight);
        if (inFlight) fly();
        speak(SystemLanguage::German, "Keks", "Korkenkanone");
        // Ending in English gives both rounds the same start, so each choice is a real change.
        speak(SystemLanguage::English, "Biscuit", "Popgun");
    }
}

TEST_F(InTheCockpit, ItLeavesWithAWideWindowAndComesBackInTheMiddleOfAFlight) {
    launch();
    chooseItAndStartAnew();
    const Rect window = game->mainCamera->viewport;
    const auto turn = [this](int width, int height) {
        Screen::resize(width, height, false);
        scene->seconds(1);
    };
    // A window taller than wide has no room for the cockpit, and the camera gets the full width
    // back.
    turn(720, 1280);
    for (const bool again : {false, true}) {
        SCOPED_TRACE(again);
        EXPECT_FALSE(Cockpit::instance()->view->isActive());
        EXPECT_EQ(game->mainCamera->viewport.width, 1);
        fly();
        EXPECT_TRUE(shows("QuestProgressBanner"));
        // Laser and kill both come while the cockpit is away. It must show them on its return, so
        // it can't rely on having seen them happen.
        catchUpgrade("item_laser");
        enemyAt({1.5f, 0, 1})->takeDamage(1000);
        turn(1280, 720);
        EXPECT_EQ(game->mainCamera->viewport.width, window.width);
        EXPECT_FALSE(shows("QuestProgressBanner"));
        EXPECT_TRUE(findComponent<IncomingEnemyCamera>());
        EXPECT_TRUE(part("Right/Specials/Laser/indicator")->isActive());
        EXPECT_EQ(reading("Left/Kills/Text"), "1");
        EXPECT_NE(reading("Left/Time/Text"), "00:00");
        // Narrow again, which is also the state the second round expects to begin in.
        turn(720, 1280);
        EXPECT_FALSE(findComponent<IncomingEnemyCamera>());
        EXPECT_TRUE(shows("QuestProgressBanner"));
        crash();
        tap("GameOverMenu/Row/Restart", 3);
    }
}

TEST_F(InTheCockpit, ComesBackDuringAnOfferToContinueWithoutASecondBar) {
    launch();
    chooseItAndStartAnew();
    Screen::resize(720, 1280, false);
    scene->seconds(1);
    takeOff();
    // Coins to pay for going on, and a score worth continuing, so that the crash brings up the
    // offer.
    EconomyController::incrementWallet(1000);
    EconomyController::setCurrentScore(100);
    crash();
    // The window widens while the offer is open. Going on must then bring back the flight and the
    // cockpit, but not the bar that belongs to the narrow view.
    Screen::resize(1280, 720, false);
    scene->seconds(1);
    tap("ContinueBannerCoins/Banner/Button");
    EXPECT_TRUE(game->playerIsActive && *Cockpit::visible);
    EXPECT_FALSE(shows("QuestProgressBanner"));
}

TEST_F(InTheCockpit, SwitchedOnOrOffItDoesNothingByHalvesUntilTheNextStart) {
    launch();
    chooseItAndStartAnew();
    // Switched off now, but this session goes on with its cockpit. Two flights show that a restart
    // from the game over menu doesn't count as a new start.
    DebugSettings::toggleFullWidescreen();
    for (int flight = 0; flight < 2; ++flight) {
        fly();
        EXPECT_FALSE(shows("QuestProgressBanner"));
        EXPECT_TRUE(findComponent<IncomingEnemyCamera>());
        press(Key::Escape);
        EXPECT_FALSE(shows("WidescreenPauseBackdrop")) << "a cockpit's pause has a veil of its own";
        press(Key::Escape, 4);
        crash();
        tap("GameOverMenu/Row/Restart", 3);
    }
    launch({}, true);
    // The other way round: switched on again, it stays away, and the ordinary bar and pause
    // backdrop are used until the next launch.
    DebugSettings::toggleFullWidescreen();
    fly();
    EXPECT_TRUE(shows("QuestProgressBanner") && !*Cockpit::visible);
    press(Key::Escape);
    EXPECT_TRUE(shows("WidescreenPauseBackdrop"));
}

TEST_F(InTheCockpit, ItsCameraTurnsAtOnceOnlyToAStrongerNewcomer) {
    launch();
    chooseItAndStartAnew();
    fly();
    const auto comes = [this](const char* kind) {
        const Ref<EnemyController> enemy = enemyAt({3, 0, 5}, kind);
        // Takes the health from the kind's own entry, so that the two kinds differ here as they do
        // in the configuration.
        enemy->health = EnemyInfoController::instance()->infoForEnemy(kind)->health;
        scene->seconds(0.1);
        // The camera hangs below the enemy it watches, so its parent tells whether it has turned
        // to the newcomer.
        return findComponent<IncomingEnemyCamera>()->object().parent() == &enemy->object();
    };
    for (int time = 0; time < 2; ++time) {  // the second time from their pool
        // The buzzer finds the camera free, the saucer outdoes it, and another buzzer can't draw
        // it away from the saucer.
        EXPECT_TRUE(comes("enemy_bot_buzzer"));
        EXPECT_TRUE(comes("enemy_bot_saucer"));
        EXPECT_FALSE(comes("enemy_bot_buzzer"));
        // Walks over a copy, because culling can change the list of active enemies during the
        // loop.
        for (const auto& enemy : std::vector(EnemyInfoController::instance()->currentlyActiveEnemies())) enemy->cull();
        scene->seconds(5);
    }
}

TEST_F(InTheCockpit, LessonsAreAFlightLikeAnyOther) {
    launch();
    chooseItAndStartAnew();
    // On the ground there is no such camera; the tutorial has to bring it as any other flight
    // does.
    EXPECT_FALSE(findComponent<IncomingEnemyCamera>());
    game->restartTutorial();
    scene->seconds(2);
    EXPECT_TRUE(findComponent<IncomingEnemyCamera>());
    EXPECT_EQ(reading("Left/Kills/Text"), "0");
}

}  // namespace

}  // namespace game
