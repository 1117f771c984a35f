/*
 * Works the developer's panel the way a person would, through rows, buttons and keys, and checks
 * what each row does to the wallet, the clock, the pilots, the flight and the saved data. Tests
 * launch the game with developer settings, open the panel from the hangar and choose rows by name.
 * Rows that open a further panel need Escape before the next link can be chosen, and rows that end
 * in the hangar need the panel opened again.
 */
#include "config/EnvironmentController.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Button.h"
#include "gameflow/daily/MissionFlight.h"
#include "player/Health.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/CloudTime.h"
#include "world/sound/SoundController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

namespace {

using Economy = EconomyController;

class DeveloperPanel : public MissionFlight {
protected:
    void launchAsDeveloper() { launch({{"developmentBuild", "yes"}, {"showQAPanel", "yes"}}); }
    void openFromTheHangar() {
        tap("FitoutTopButtons/options", 1);
        choose("OptionsPanel", "Developer");
        ASSERT_TRUE(shows("DebugOptionsPanel"));
    }
    // Rows are found by their path below the menu, so the result is null when a panel has no row
    // of that name; the caller has to check it.
    Ref<SceneObject> row(const std::string& panel, const std::string& name) {
        return game->menuController->object().find(panel + "/Room/Card/Rows/View/List/" + name);
    }
    /// By the keys, since most rows have to be scrolled to.
    void choose(const std::string& panel, const std::string& name, double wait = 1) {
        const Ref<SceneObject> wanted = row(panel, name);
        ASSERT_TRUE(wanted && wanted->isActive()) << panel << " " << name;
        // Here the button is clicked directly, and the return skips the keys below.
        if (platformFacts().isMobile()) {  // it has no keys
            wanted->component<Button>()->clicks();
            return scene->seconds(wait);
        }
        press(Key::DownArrow, 0.05);
        // The row is selected outright instead of by counting arrow presses, so a new or moved row
        // does no harm. Return then presses whatever is selected.
        WidgetEvents::select(wanted);
        scene->frames(2);
        press(Key::Return, wait);
    }
    void choose(const std::string& name, double wait = 1) { choose("DebugOptionsPanel", name, wait); }
    CharacterMeta& pilot() { return *game->specials->getCharacterInfo(game->currentCharacterKey); }
};

TEST_F(DeveloperPanel, APlayerSeesNoneOfIt) {
    launch();
    tap("FitoutTopButtons/options", 1);
    EXPECT_FALSE(row("OptionsPanel", "Developer")->isActive());
    EXPECT_FALSE(game->menuController->object().find("GodModeBadge")->isActive());
    // Hiding the row is not enough: a direct call must not open the panel for a player either.
    game->menuController->showDevOptions();
    scene->seconds(1);
    EXPECT_FALSE(shows("DebugOptionsPanel"));
}

TEST_F(DeveloperPanel, GivesMoneyAndExperienceAndMovesTheClock) {
    launchAsDeveloper();
    openFromTheHangar();
    // Follows a link to its panel, chooses the rows there, and goes back with Escape, so that the
    // next link is within reach again.
    const auto pressAll = [&](const char* link, const char* panel, std::initializer_list<const char*> names) {
        choose(link);
        for (const char* name : names) choose(panel, name, 0.1);
        press(Key::Escape, 1);
    };
    // The tests compare differences, so it does not matter what a new player starts with.
    const int coins = Economy::playerWallet(), tickets = Economy::playerGoldenTickets();
    pressAll("Coins", "DebugCoinsPanel", {"Add100", "Add1000", "Add10000", "Take100"});
    // 100 + 1000 + 10000 - 100 = 11000.
    EXPECT_EQ(Economy::playerWallet() - coins, 11000);
    pressAll("Tickets", "DebugTicketsPanel", {"Add1", "Add10", "Add100"});
    EXPECT_EQ(Economy::playerGoldenTickets() - tickets, 111);
    pressAll("Experience", "DebugXpPanel", {"Add10", "Add100", "Add1000"});
    EXPECT_GT(pilot().level, 0);
    // The two rows together bring experience and level back to zero.
    pressAll("Experience", "DebugXpPanel", {"Clear", "Level"});
    EXPECT_EQ(pilot().level + pilot().xp, 0);

    choose("Clock");
    const CloudTime::Time before = CloudTime::UtcTime();
    const auto minutesAhead = [&] {
        // Rounded down to whole minutes, so the seconds that pass between the presses do not show.
        return std::chrono::floor<std::chrono::minutes>(CloudTime::UtcTime() - before).count();
    };
    const std::pair<std::string, int> shifts[] = {{"FiveMinutes", 5}, {"TwentyMinutes", 20}, {"OneHour", 60},
                                                  {"OneDay", 1440},   {"OneWeek", 10080},    {"FourWeeks", 40320}};
    // Each shift is taken back by its opposite, so the next one starts from zero again and can be
    // compared with its own minutes alone.
    for (const auto& [name, minutes] : shifts) {
        choose("DebugTimePanel", "Forward" + name, 0.1);
        EXPECT_EQ(minutesAhead(), minutes);
        choose("DebugTimePanel", "Backward" + name, 0.1);
        EXPECT_EQ(minutesAhead(), 0);
    }
    choose("DebugTimePanel", "ForwardOneDay", 0.1);
    choose("DebugTimePanel", "Now", 0.1);
    EXPECT_EQ(minutesAhead(), 0);
}

TEST_F(DeveloperPanel, ShowsErrorsAndMakesTheFlightSafe) {
    launchAsDeveloper();
    openFromTheHangar();
    choose("Errors");
    // Of the two errors the panel shows the thrown one, with the place given to guarded on a
    // second line. The logged one does not appear in its text.
    log::error("only logged");
    World::guarded(nullptr, "somewhere", [] { throw std::runtime_error("thrown"); });
    scene->seconds(1);
    scene->expectError("only logged"), scene->expectError("thrown");
    EXPECT_EQ(textOf("DevErrorPanel/Card/Text"), "thrown\nsomewhere");
    tap("DevErrorPanel/Card/Yes", 1);

    choose("Music");
    EXPECT_FALSE(SoundController::musicIsOn());
    choose("Shadows");
    EXPECT_FALSE(game->terrain->allowsShadows);
    const int coins = Economy::playerWallet();
    choose("Riches");
    EXPECT_EQ(Economy::playerWallet() - coins, 10000);
    // This row ends in the hangar, which is why the panel is opened once more for the meter.
    choose("UnlockAll", 3);
    openFromTheHangar();
    choose("Meter");
    // The first Escape leaves the developer's panel and the second the options, which uncovers the
    // buttons of devBuildPanel.
    press(Key::Escape, 1), press(Key::Escape, 2);
    // Chosen in the hangar, but checked after the takeoff: the mode has to last into the flight.
    tap("devBuildPanel/Column/God", 0.1);
    tap("devBuildPanel/Column/Hide", 1);
    EXPECT_FALSE(shows("devBuildPanel"));
    takeOff();
    tap("DevConsolePanel/Shield", 0.1);
    EXPECT_TRUE(game->player->godMode && game->menuController->object().find("GodModeBadge")->isActive());
    EXPECT_EQ(game->player->playerHealth->shield, 2);
    // The text has to begin with a number, since std::stod throws otherwise.
    EXPECT_NEAR(std::stod(textOf("DevConsolePanel/Badge/Text")), 60, 0.5);
}

TEST_F(DeveloperPanel, PutsOnItsShowsAndComesBackToTheHangar) {
    launchAsDeveloper();
    const Vector3 camera = game->mainCamera->object().position();
    openFromTheHangar();
    // The parade goes through the pilots and stops at the last of the ordered ones. The camera
    // must be back at exactly the position it had before.
    choose("Parade", 13);
    EXPECT_EQ(game->currentCharacterKey, game->specials->orderedCharacters.back()->characterID);
    EXPECT_EQ(game->mainCamera->object().position(), camera);

    openFromTheHangar();
    choose("Terrain", 2);
    // Two seconds in, the show has put the player away; 15 seconds later the player has to be
    // back.
    EXPECT_FALSE(game->player->object().isActive());
    scene->seconds(15);
    EXPECT_TRUE(game->player->object().isActive());

    openFromTheHangar();
    choose("Widescreen");
    EXPECT_EQ(row("DebugOptionsPanel", "Widescreen/Text")->component<Label>()->text, "Switch to full widescreen");
    choose("Status");
    EXPECT_TRUE(shows("DebugStatusPanel"));
    press(Key::Escape, 1);
    // Escape led from the status back to the options, so the developer's panel is chosen from
    // there and not from the hangar.
    choose("OptionsPanel", "Developer");
    choose("Autoplay");
    // The autoplayer gets up to 300 seconds to reach a flight, and the loop ends as soon as it
    // has.
    for (int second = 0; second < 300 && !game->playerIsActive; ++second) scene->seconds(1);
    EXPECT_TRUE(game->playerIsActive);
}

TEST_F(DeveloperPanel, AFingerCanFlyAfterEachShow) {
    for (const char* show : {"Terrain", "Parade", "Pictures"}) {
        SCOPED_TRACE(show);
        launchAsDeveloper();
        openFromTheHangar();
        choose(show);
        // The hangar's buttons alone are not enough, since the flight also needs the panel that
        // takes the finger's touches.
        const auto isOver = [&] { return shows("FitoutMiddleButtons") && shows("GameTouchControlPanel"); };
        for (int second = 0; second < 300 && !isOver(); ++second) scene->seconds(1);
        // Without a screen there is one such error for each panel, so as many are expected as
        // there are panels.
        if (scene->logged("pictures of the panels"))  // which a run without a screen cannot take
            for (std::size_t i = 0; i < game->interfacePanels->myPanels.size(); ++i)
                scene->expectError("nothing is drawn");
        takeOff();
    }
}

TEST_F(DeveloperPanel, WinsAndFailsADailyMission) {
    for (const bool wins : {true, false}) {
        launchAsDeveloper();
        const auto mission = missions().dailyMissionsByDate.begin()->second;
        start(mission);
        scene->seconds(3);
        tap(wins ? "DailyMissionDebugButtons/Column/Win" : "DailyMissionDebugButtons/Column/Fail", 3);
        EXPECT_FALSE(game->playerIsActive);
        EXPECT_EQ(mission->isCompleted(), wins);
    }
}

TEST_F(DeveloperPanel, ShowsAdvertsHidesCountersAndQuits) {
    launch({{"showQAPanel", "yes"}, {"platform", "android"}, {"store", "google"}});
    dropAdvertPacing();
    // Both formats are made ready beforehand, so that each of the two rows has an advert to show.
    adverts->ready = {{AdvertFormat::rewarded, true}, {AdvertFormat::interstitial, true}};
    openFromTheHangar();
    // The first press hides the counters and the second brings them back.
    for (const bool shown : {false, true}) {
        choose("Counters", 0.1);
        EXPECT_EQ(shows("CoinsPanel"), shown);
    }
    for (const char* advert : {"Video", "Interstitial"}) {
        // The calls pile up over both rounds, so each advert is measured against the count just
        // before it.
        const std::size_t before = adverts->calls.size();
        choose(advert);
        EXPECT_GT(adverts->calls.size(), before) << advert;
        videoBecomes({Kind::closed});
    }
    choose("ClearCloud");
    EXPECT_TRUE(scene->world.shouldQuit);
}

TEST_F(DeveloperPanel, TheFullResetLeavesANewPlayerAndTheLock) {
    launchAsDeveloper();
    // Each unlocking ends in the hangar, so the panel is opened anew for each. The resets further
    // down leave it open and follow one another.
    for (const char* unlock : {"UnlockPilots", "UnlockGold"}) {
        openFromTheHangar();
        choose(unlock, 3);
    }
    EXPECT_EQ(Economy::playerStringForKey("goodguy_dog_goldunlocked"), "YES");
    openFromTheHangar();
    for (const char* reset : {"ResetPilots", "ResetMissions", "ResetAchievements", "ResetFirsts"}) choose(reset, 0.1);
    EXPECT_EQ(Economy::playerStringForKey("goodguy_dogunlocked"), "NO");
    EXPECT_EQ(Economy::playerStringForKey("dailymissioncompleted-2027-1-15"), "false");

    // Coins and tickets are handed out first, or the zero after the reset would prove nothing.
    Economy::incrementWallet(500);
    Economy::incrementGoldenTickets(5, "test", false);
    // The reset has to spare this file although it clears the player's progress.
    files::write(dataFolder() / ".lock", "");
    choose("ResetAll", 0.1);
    EXPECT_TRUE(scene->world.shouldQuit);
    EXPECT_TRUE(files::read(folder->path / ".lock"));
    launch({}, true);
    EXPECT_EQ(Economy::playerWallet() + Economy::playerGoldenTickets(), 0);
    // Compared with YES and not with NO, so a key that has no value at all passes too.
    EXPECT_NE(Economy::playerStringForKey("goodguy_dog_goldunlocked"), "YES");
}

}  // namespace

}  // namespace game
