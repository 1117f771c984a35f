/*
 * Walks the same roads of button presses as up to three players and fails if the views or saves
 * differ by more than chance. A test hands compare() a State, and a child process prepares one
 * save, lets the regular player go first and starts the beginners from that same save. Since
 * explore() forks for each press, memory cannot carry results back: look() writes views and
 * differences into the notes folder, and crashes return as exit codes. The order of players
 * matters, because each beginner is compared with the player before. In the end differences()
 * takes out chance and keeps the shortest road to each line.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <map>
#include <regex>
#include <set>

#include "SceneSnapshot.h"
#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMission.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/Health.h"
#include "player/battery/GunBattery.h"
#include "player/guns/PlayerGun.h"
#include "progression/offers/InsistentOffer.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "ui/Pressable.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

namespace fs = std::filesystem;

/// Somebody who has been everywhere before, and somebody with the same save who has just started the game, press every
/// button on all ways from screen to screen. Both must see and pay the same.
///
/// Each press happens in a copy of the process, so that the next one finds everything as it was.
class EveryScreen : public WholeGame {
protected:
    // own runs once, before the save is taken, so all players share what it gives. begin runs for
    // each player anew, after clock and dice have been set.
    struct State {
        std::function<void()> own;            // what he has, and what waits for him
        std::function<void()> begin = [] {};  // leads from the hangar to where the roads begin
    };

    /// In a process of its own: the copies have no threads, and other tests leave some behind.
    void compare(const State& state) {
#ifdef __SANITIZE_ADDRESS__
        GTEST_SKIP() << "it would take minutes, and compare the same";
#endif
        // In this style googletest starts the program again for the child and runs this test up to
        // EXPECT_EXIT, instead of merely forking the process as it is.
        GTEST_FLAG_SET(death_test_style, "threadsafe");
        // Runs in the child alone. A difference has to turn up in three attempts in a row to
        // count; the first attempt without one ends the loop and the test passes.
        const auto tellAndLeave = [&] {
            std::string all = differencesOf(state);
            for (int again = 0; again < 2 && !all.empty(); ++again) all = differencesOf(state);  // it may be chance
            std::cerr << "- only a beginner has, + only who has played before:\n" << all;
            // Cleared by hand, as _Exit runs no destructors.
            scene.reset();
            folder.reset();
            // Gives 1 for differences or for a failed expectation in the child, such as that of
            // goHome(). The parent sees nothing of the child but its output and this code.
            std::_Exit(!all.empty() || HasFailure());
        };
        EXPECT_EXIT(tellAndLeave(), testing::ExitedWithCode(0), "");
    }
    // The wallet takes changes, not amounts, so the difference is added. It may be negative: from
    // 700 coins to 12 it is -688.
    static void have(int coins, int tickets) {
        EconomyController::incrementWallet(coins - EconomyController::playerWallet());
        EconomyController::incrementGoldenTickets(tickets - EconomyController::playerGoldenTickets(), "test", true);
    }
    // Flies, sets the score and crashes. The score has to be there before the crash, and the
    // continues decide whether an offer to go on may follow.
    void fall(int score, int continues = 0) {
        takeOff();
        game->continuesAvailable = continues;
        game->isPlayerFirstRunOfSession = true;  // no photo of a best score
        EconomyController::setCurrentScore(score);
        EconomyController::syncTopScore();
        crashNow();
        pass(4);
    }
    // Keeps the pointer and not a copy of the name, so the name must live until the function runs.
    // The tests pass literals.
    std::function<void()> by(const char* button) {
        return [this, button] { tap(button); };
    }
    void awaitHangar(double seconds) {
        game->showFitOutScreen(true);
        pass(seconds);
    }
    // Thirty frames a second, rounded up: 0.5 seconds are 15 frames, and even 0.01 seconds are
    // one.
    void pass(double seconds) { scene->frames(int(std::ceil(seconds * 30)), 1 / 30.0); }

private:
    // The luckier beginner has other dice and waits longer in the hangar. Whatever he sees
    // differently from the first beginner is chance and no fault of the save.
    enum class Player { regular, beginner, luckierBeginner };
    using TimesPressed = std::map<std::string, int>;
    static constexpr const char* kQuit = "QuitConfirmationPanel/Card/Yes";

    std::string differencesOf(const State& state) {
        const TemporaryFolder all;
        notes = all.path;
        // What is set from here on may be left over from an earlier attempt, as compare() can come
        // here three times. Without a time, connect() leaves the clock alone in the first launch.
        needsFirstTime = true;
        startsAsSaved = hasCrashed = false;
        player = Player::regular;
        time.reset();
        flights = 0;
        launch();
        getReady();
        goEverywhere();
        state.own();
        awaitHangar(15);
        EconomyController::save();
        // A second folder, because the game goes on writing into its own while the roads are
        // walked.
        const TemporaryFolder saved;
        copy(folder->path, saved.path);
        // The common moment is half a second past the next full second: at 3.2 seconds it is 4.5.
        // So it lies ahead of the clock, and small delays do not carry anyone over a full second.
        time = std::chrono::ceil<std::chrono::seconds>(deviceClock().now()) + std::chrono::milliseconds(500);
        goAllRoads(state);
        startsAsSaved = true;
        for (const Player beginner : {Player::beginner, Player::luckierBeginner}) {
            player = beginner;
            // Puts back the save as it was before the regular player's roads, and has to come
            // before the launch that reads it.
            copy(saved.path, folder->path);
            launch({}, true);
            getReady();
            awaitHangar(player == Player::beginner ? 5 : 6.7);
            goAllRoads(state);
            // The luckier beginner is there to tell chance from real differences. If the first one
            // found none, he has nothing to do.
            if (!fs::exists(notes / "differences")) break;
        }
        return (hasCrashed ? "the game crashed\n" : "") + differences();
    }

    /// The clock goes on from start to start.
    void connect(Outside& outside) override {
        // Starts a minute early, which leaves room for the launch and the wait in the hangar;
        // goAllRoads() then advances the clock to the exact time.
        if (time) outside.clock.advance(*time - outside.clock.now() - std::chrono::minutes(1));
    }
    void getReady() {
        seenAdverts = 0;
        adverts->keepsLoaded = true;
        adverts->ready = {{AdvertFormat::rewarded, true}, {AdvertFormat::interstitial, true}};
    }

    // --- Somebody who has been everywhere
    void goEverywhere() {
        TimesPressed times;
        for (const int day : {10, 12, 15}) missionOf(day).Complete();  // also today's
        EconomyController::setPlayerFlagForKey(missionOf(14).unlockedStateKey(), true);
        for (int tour = 0; tour < 80; ++tour) {
            // Tours take turns between poor and rich, so that buttons are pressed both with and
            // without the money for them.
            have(tour % 2 ? 20000 : 20, tour % 2 ? 1000 : 1);
            EconomyController::setPlayerStringForKey("last free gift time", "0");
            // There are 80 tours of 12 presses, 960 in all, so no count can reach the 999 held
            // against the quit button. It is pressed only where there is nothing else.
            for (int i = 0; i < 12; ++i)
                pressLeast(times, [](const std::string& name) { return name == kQuit ? 999 : 0; });
            goHome();
        }
        EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 100);
        for (OfferPanel* each : World::current().findAll<OfferPanel>(true))
            if (auto* insistent = dynamic_cast<InsistentOffer*>(each))
                insistent->InsistentOffer::offerButtonWasPressed();  // else it gives way
        for (CarouselItemGroup* each : World::current().findAll<CarouselItemGroup>(true)) {
            if (each->currentMoverIndex == 0) continue;
            each->RotateToSlot(*each->items.front().itemSlot);  // it keeps the variant that he has seen last
            each->MoveItemsIntoPosition(false, true);
        }
    }
    void goHome() {
        TimesPressed times;
        for (int i = 0; i < 100; ++i) {
            if (game->playerIsActive && shows("PauseButtonPanel")) {
                // Without a continue left, the crash ends the flight instead of leading to another
                // offer to go on.
                game->continuesAvailable = 0;
                endFlight();
                pass(4);
            }
            if (isHome()) return;
            pressLeast(times, [](const std::string& name) {
                // The first letters are left out so that "Back" and "back", "Close" and "close"
                // are both found. Another button has its turn once these have been pressed three
                // times on the screen, which helps out of a circle.
                for (const char* back : {"ack", "Restart", "No", "lose", "End", "kip", "tap"})
                    if (name.find(back) != name.npos) return 0;
                return 3;
            });
        }
        // Ends this function but not the tour. The failure reaches the parent through HasFailure()
        // in compare().
        FAIL() << "there is no way home from " << screenOf(Pressable::all());
    }
    static DailyMission& missionOf(int dayOfJanuary) {
        return *DailyMissionController::instance()->missionOn(std::chrono::year(2027) / 1 / dayOfJanuary);
    }
    static bool isHome() {
        return std::ranges::count(Pressable::all(), "FitoutMiddleButtons/Fly", &Pressable::name) > 0;
    }
    void endFlight() {
        if (EconomyController::playerFlagForKey("hasSeenTutorial")) {
            // The first flight is a good one, and from then on they alternate: 100000, 100,
            // 100000.
            const bool isGood = ++flights % 2;  // it fills the score machine, and brings a level
            EconomyController::setCurrentScore(isGood ? 100000 : 100);
            return crashNow();
        }
        post("TutorialDidCompleteNotification");  // after a crash the lesson would begin anew
        pass(2);
    }
    // Presses the button with the lowest sum of earlier presses and reluctance; the first one wins
    // a tie. Presses are counted by screen and button, so a "Close" on one panel does not use up
    // that on another.
    void pressLeast(TimesPressed& times, int (*reluctance)(const std::string& button)) {
        const auto all = Pressable::all();
        if (all.empty()) return pass(0.5);
        const std::string screen = screenOf(all);
        // Reading times[...] also enters each button of this screen with a count of 0. The test
        // for new buttons below relies on that: what is not in the map has not been on offer yet.
        const Pressable& least = *std::ranges::min_element(
            all, {}, [&](const Pressable& each) { return times[screen + each.name] + reluctance(each.name); });
        // The reference stays valid while the map grows, as a std::map does not move its entries.
        int& count = times[screen + least.name];
        press(least);
        const auto next = Pressable::all();
        const std::string nextScreen = screenOf(next);
        const auto isNew = [&](const Pressable& each) { return !times.contains(nextScreen + each.name); };
        // A press that leads to unseen buttons raises the count to 1 at most from 0 and otherwise
        // leaves it. Only a press that leads to nothing new makes the button less attractive, from
        // 1 to 2 for example.
        count = std::ranges::any_of(next, isNew) ? std::max(count, 1) : count + 1;  // he comes back for the others
    }

    // --- The roads
    void goAllRoads(const State& state) {
        // From here the clock shows the same for each player, however long the launch took.
        deviceClock().advance(*time - deviceClock().now());
        // A date far ahead keeps the daily reward from coming in between. The test of the daily
        // reward sets it back in its begin, which runs later.
        EconomyController::setPlayerStringForKey("last daily reward time", "2100-01-01");
        GunBattery& guns = *game->player->guns;
        for (WeaponPowerupGun& each : guns.guns)
            if (!each.gun) each.initGun(guns.object());  // he has them from when he needs them
        guns.setGunLevelNormal();                        // as the next take-off does
        game->player->playerHealth->maxShield = 0;
        Random::seed(dice());
        state.begin();
        look("");
        explore("", 2);
        // Otherwise the next player would find these buttons marked as pressed and leave them out.
        fs::remove(notes / "pressed");
    }
    // Goes down the roads depth first, with presses as the number still allowed. The parent stays
    // on its screen, and the copy goes on from the next one.
    void explore(const std::string& road, int presses) {
        const auto all = Pressable::all();
        for (const Pressable& each : all) {
            const std::string way = road + " > " + each.name;
            if (!isWorthIt(way, screenOf(all) + each.name, presses)) continue;
            inACopy([&] {
                // Seeded again for each press, so that the outcome does not hang on how many
                // random numbers the road has used up.
                Random::seed(dice());
                press(each);
                look(way);
                // While there is nothing to press, an animation may be running. It is looked at
                // once a second, for up to 19 seconds, and each look has a road of its own to be
                // compared by.
                for (int i = 1; i < 20 && Pressable::all().empty(); ++i) {
                    pass(1);
                    look(way + ", after " + std::to_string(i) + " s");
                }
                // In the hangar the road ends; its buttons are the start of roads in other tests.
                if (presses > 1 && !isHome()) explore(way, presses - 1);
            });
        }
    }
    // A missing file gives an empty string, which isWorthIt() counts on before the first press is
    // noted.
    static std::string contentOf(const fs::path& file) {
        std::ifstream stream(file);
        return {std::istreambuf_iterator(stream), {}};
    }
    /// A button is pressed again only at the beginning of a longer road.
    bool isWorthIt(const std::string& way, const std::string& button, int presses) const {
        // He follows roads with a difference, and those leading there: "@ > A" is also found at
        // the start of "@ > A > B".
        if (player == Player::luckierBeginner)
            return contentOf(notes / "differences").find("@" + way) != std::string::npos;
        const fs::path file = notes / "pressed";
        const std::string before = contentOf(file);
        // Looks for the same button with at least as many presses left. If it was pressed with 2
        // left, it is skipped with 1 left, but not the other way round. The newlines on both sides
        // keep a name from matching as part of a longer one.
        for (int i = presses; i < 10; ++i)
            if (before.find("\n" + std::to_string(i) + button + "\n") != std::string::npos) return false;
        // The stream closes at the end of the statement, so the note is in the file before the
        // next fork.
        std::ofstream(file, std::ios::app) << "\n" << presses << button << "\n";
        return true;
    }
    void press(const Pressable& target) {
        touch(target.place);
        pass(1.5);
        // Plays the advert service for the shows that have been asked for since the last press.
        // The size is read anew each time, as the passing time may bring further calls.
        for (; seenAdverts < adverts->calls.size(); ++seenAdverts) {
            if (!adverts->calls[seenAdverts].starts_with("show ")) continue;
            const bool rewards = adverts->calls[seenAdverts].starts_with("show rewarded");
            for (const Kind kind : {Kind::opening, Kind::opened, Kind::rewardEarned, Kind::closed}) {
                // The reward is told between opening and closing, and an interstitial has none.
                if (kind == Kind::rewardEarned && !rewards) continue;
                adverts->happens({rewards ? AdvertFormat::rewarded : AdvertFormat::interstitial, kind});
                pass(0.5);
            }
        }
        // The quit button may have set this, and the walk has to go on.
        World::current().shouldQuit = false;
    }
    static std::string screenOf(const std::vector<Pressable>& all) {
        // A set sorts the panels and drops doubles, so the name does not depend on the order of
        // the buttons.
        std::set<std::string> panels;
        for (const Pressable& each : all) panels.insert(each.panel);
        std::string name;
        for (const std::string& each : panels) name += each + " ";
        return name;
    }
    // The regular player and the first beginner throw the same dice, so luck cannot be what parts
    // them.
    std::uint64_t dice() const { return player == Player::luckierBeginner ? 8 : 7; }

    // --- Copies of the process
    void inACopy(const std::function<void()>& work) {
        const auto threads = [] { return std::distance(fs::directory_iterator("/proc/self/task"), {}); };
        // Stands before the wait, so that a thread it might start is waited for as well.
        preferences().save();
        while (threads() > 1) ::usleep(100);  // they would not be in the copy
        const int copy = ::fork();
        if (!copy) {
            // Before any work, so that the copy does not write into the store of the original.
            saveElsewhere();
            work();
            ::_exit(hasCrashed);
        }
        int status = 0;
        ::waitpid(copy, &status, 0);
        // A signal as well as a non-zero exit code counts as a crash. As each copy leaves with its
        // own hasCrashed, the news climbs up through nested copies to the first process.
        hasCrashed = hasCrashed || status != 0;
    }
    /// The old store would wait for threads of the original.
    void saveElsewhere() {
        std::unique_ptr<PersistentStorage>& store = EconomyController::instance()->stateHolder;
        // Let go without being destroyed; its memory goes when the copy ends. It is still needed
        // below to read the entries.
        const PersistentStorage& old = *store.release();
        // The process number keeps the saves of different copies apart.
        store = std::make_unique<PersistentStorage>(notes / ("save" + std::to_string(::getpid())));
        for (const std::string& key : old.allKeys()) store->setString(key, old.stringForKey(key));
    }

    // --- What he notices
    void look(const std::string& road) {
        SceneSnapshot now(kDiffers);
        EconomyController& store = *EconomyController::instance();
        // Comes before the keys are listed, so that the numbers it stores are compared too.
        store.storeNumbers();
        for (const std::string& key : store.allStateKeys())
            if (!kDiffers.contains(key)) now.add(key + '\t' + EconomyController::playerStringForKey(key));
        for (const Pressable& each : Pressable::all())
            if (!differs("/Interface/" + each.name)) now.add("can be pressed: " + each.name);
        for (const Camera* each : World::current().findAll<Camera>())
            if (each->isEnabled() && !differs(each->object().path()))
                now.add(each->object().path() + " films\tfrom" + rough(each->object().position()) + ", towards" +
                        rough(each->object().forward()));

        // A road has slashes in it, as button names do, and so cannot serve as a file name itself.
        const std::string name = std::to_string(std::hash<std::string>()(road));
        const auto file = [&](const char* whose) { return notes / (name + whose); };
        // The regular player comes first and has nobody to be compared with, so he just leaves his
        // view.
        if (player == Player::regular) return void(std::ofstream(file("regular")) << now.text());
        if (player == Player::beginner) std::ofstream(file("beginner")) << now.text();
        // The first beginner is held against the regular player, the luckier one against the first
        // beginner, whose view was written for this.
        std::ifstream before(file(player == Player::beginner ? "regular" : "beginner"));
        if (!before) return;  // another button has led here, which has been told
        const std::string text = difference(now, SceneSnapshot::read(before));
        if (text.empty()) return;
        std::ofstream(notes / (player == Player::beginner ? "differences" : "chance"), std::ios::app)
            << "@" << road << "\n"
            << text;
    }
    // Compares beginnings, so an entry covers everything below it, and also names that merely go
    // on: "/CoinMachine/Party1" includes "/CoinMachine/Party10".
    static bool differs(const std::string& path) {
        return std::ranges::any_of(kDiffers, [&](const std::string& each) { return path.starts_with(each); });
    }
    static std::string rough(const Vector3& vector) {
        std::string text;
        // Rounds to steps of half a unit. The 0.3 moves the borders away from whole and half
        // values: 0.999 and 1.001 both give 2, where a plain floor would give 1 and 2.
        for (const float each : {vector.x, vector.y, vector.z})
            text += " " + std::to_string(int(std::floor(2 * each + 0.3f)));
        return text;
    }
    /// Each with its shortest road, without what also two beginners see differently.
    std::string differences() const {
        // Drops the sign and what follows the tab, and puts # for pilots and numbers. "+
        // /Row/Slot12" and "- /Row/Slot7" are of one kind, so chance seen in one slot excuses the
        // others.
        const auto kind = [](const std::string& line) {
            return std::regex_replace(line.substr(2, line.find('\t') - 2), std::regex("goodguy_[a-z]*|[0-9]+"), "#");
        };
        std::set<std::string> chance;
        std::ifstream others(notes / "chance"), all(notes / "differences");
        for (std::string line; std::getline(others, line);)
            if (line[0] != '@') chance.insert(kind(line));
        // Sorted by line, so that an object comes before what hangs below it, as the loop at the
        // end needs.
        std::map<std::string, std::string> roads;
        std::string road, text, missing = "none";
        for (std::string line; std::getline(all, line);) {
            if (line[0] == '@') {
                road = line.substr(1);
            } else if (!chance.contains(kind(line))) {
                // A line met for the first time takes the present road; later ones replace it if
                // they are shorter, and a tie keeps the first.
                std::string& shortest = roads.try_emplace(line, road).first->second;
                if (road.size() < shortest.size()) shortest = road;
            }
        }
        for (const auto& [line, shortest] : roads) {
            // Skips what belongs to an object already told as missing. The sign is part of the
            // line, so this holds for one side only. The initial "none" fits no line, since those
            // begin with a sign.
            if (line.starts_with(missing + "/") || line.starts_with(missing + " ")) continue;
            // Cuts off the last word: "- /Interface/Card WidgetRect" leaves "- /Interface/Card",
            // which then hides the lines of Card and its children.
            if (line.ends_with(" WidgetRect")) missing = line.substr(0, line.rfind(' '));  // with all below it
            text += line + "   by" + shortest + "\n";
        }
        return text;
    }
    static void copy(const fs::path& from, const fs::path& to) {
        // Overwrites files of the same name and adds new ones, but removes nothing that is only in
        // the target.
        fs::copy(from, to, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    }

    /// Objects and entries of the save that differ, as they should.
    static inline const std::set<std::string> kDiffers{
        // Count starts of the game.
        "segc",
        "playergameloadcount",
        // Flights are compared by others.
        "/Enemies",
        "/Pickups",
        "/Cockpit",
        "/IncomingEnemyCamera",
        // Each piece takes its own time, and the parties take turns.
        "/Bursts/Coins/Pieces",
        "/Bursts/Tickets/Pieces",
        "/FreeGift/Coins/Pieces",
        "/CoinMachine/Party1",
        "/CoinMachine/Party2",
        // He finds them as he has left them.
        "/PilotCarousel/Worlds/Row",
        "/Interface/Carousels/CharacterSelectionWorldBanner/Banner/Window/Strip",
        "/Interface/AchievementsPanel/Card/List",
        "/Interface/AchievementsPanel/Card/Details",
        // Comes sooner the first time.
        "/Interface/Carousels/TapGoldPilot",
        // Never rest.
        "/Interface/FingerAnimation/Way/Finger",
        "/Interface/OptionsPanel/Room/Card/Rows/View/List/FireMode/New/Dot",
    };
    Player player = Player::regular;
    std::optional<DeviceClock::Time> time;  // when all begin
    fs::path notes;                         // the copies leave them
    // Index of the first advert call that press() has not answered yet.
    std::size_t seenAdverts = 0;
    // Odd or even decides how the next flight of endFlight() scores.
    int flights = 0;
    bool hasCrashed = false;
};

TEST_F(EveryScreen, FromTheBoosts) {
    // Few coins but many tickets, so that the two currencies lead to different answers.
    compare({[] { have(12, 1000); }, by("FitoutMiddleButtons/BoostButton")});
}
TEST_F(EveryScreen, FromThePrizes) {
    compare({[] { have(20000, 1000); }, by("FitoutMiddleButtons/PrizeButton")});
}
TEST_F(EveryScreen, FromTheDailyReward) {
    compare({[] { have(700, 20); },
             [this] {
                 // Undoes the date of 2100 from goAllRoads(), and the wait gives the reward time
                 // to appear.
                 EconomyController::setPlayerStringForKey("last daily reward time", "2020-01-01");
                 awaitHangar(5);
             }});
}
TEST_F(EveryScreen, FromAnOfferToGoOn) {
    // The one continue is what brings the offer; the other falls have none.
    compare({[] { have(1000, 10); }, [this] { fall(100, 1); }});
}
TEST_F(EveryScreen, FromAFullScoreMachine) {
    compare({[] { have(1000, 10); }, [this] { fall(100000); }});
}

TEST_F(EveryScreen, FromTheHangar) {
    // Without a begin the default does nothing, and the roads start in the hangar itself.
    compare({[] { have(12, 3); }});
}
TEST_F(EveryScreen, FromThePilots) {
    compare({[] { have(700, 20); }, by("FitoutMiddleButtons/PilotButton")});
}
TEST_F(EveryScreen, FromTheCalendar) {
    compare({[] { have(700, 20); }, by("FitoutBottomButtons/DailyMissions/Shown/Missions")});
}
TEST_F(EveryScreen, FromACrash) {
    compare({[] { have(100, 10); }, [this] { fall(20); }});
}

}  // namespace
}  // namespace game
