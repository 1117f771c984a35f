/*
 * Leaves the game at many moments of a show, such as a crash, a prize or a reward, restarts it
 * from what was on the disk then and checks that the player has lost nothing. leave() drives it:
 * it prepares the player, begins the show, collects the files as they were at each moment, and
 * afterwards restarts once for each distinct save. What the player owns is summed up in
 * Belongings, and the state after the whole show is the measure. The tests differ only in what is
 * prepared, what begins the show, how long it lasts and whether it was paid for.
 */
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <set>

#include "engine/data/Files.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/MissionFlight.h"
#include "progression/offers/SecretUnlockOffer.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/PersistentStorage.h"

namespace game {
namespace {

/// Somebody who quits the game, or has it killed, in the middle of what it shows him.
class LeftInTheMiddle : public MissionFlight {
protected:
    LeftInTheMiddle() { needsFirstTime = true; }  // no save may come that has nothing to do with the show

    /// What can be earned or paid for.
    struct Belongings {
        // Experience and levels are sums over all pilots, and missions counts the completed ones.
        int coins, tickets, pointsInMachine, safes, experience, levels, missions;
        bool giftWaits, rewardWaits;
        // The keys under which things are stored, including those of tryouts, so that something
        // only lent counts as well.
        std::set<std::string> unlocked;

        // Compares every field, also one that is added later; belongings() and PrintTo() have to
        // learn about such a field separately.
        bool operator==(const Belongings&) const = default;
        // GoogleTest calls this when a comparison fails. Of the unlocked things it tells only the
        // number.
        friend void PrintTo(const Belongings& what, std::ostream* out) {
            *out << what.coins << " coins, " << what.tickets << " tickets, " << what.pointsInMachine << " points, "
                 << what.safes << " safes, " << what.experience << " experience, " << what.levels << " levels, "
                 << what.missions << " missions, " << (what.giftWaits ? "a gift, " : "")
                 << (what.rewardWaits ? "a reward, " : "") << what.unlocked.size() << " unlocked";
        }
    };
    using Files = std::map<std::string, std::string>;
    using Moments = std::map<std::string, std::pair<double, Files>>;  // by what was saved then; the first of its kind

    /// The achievements of a store save the game as they are reached: in the middle of a gift.
    void connect(Outside& outside) override { record<RecordedGamesService>(outside.gamesService).signedIn = true; }

    // Asks the game that is running, so a saved state has to be launched before it can be summed
    // up.
    static Belongings belongings() {
        // The values follow the order of the fields. The three zeros are experience, levels and
        // missions, which the loops below add up.
        Belongings all{EconomyController::playerWallet(),
                       EconomyController::playerGoldenTickets(),
                       EconomyController::playerIntForKey("score machine score"),
                       EconomyController::playerIntForKey("questGiftsCollected"),
                       0,
                       0,
                       0,
                       EconomyController::freeGiftAvailable(),
                       EconomyController::dailyRewardAvailable(),
                       {}};
        for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters) {
            all.experience += pilot->xp;
            all.levels += pilot->level;
        }
        for (const std::string& key : EconomyController::instance()->allStateKeys()) {
            if (key.starts_with("dailymissioncompleted")) ++all.missions;
            if (key.ends_with("unlocked") || key.ends_with("tryout start time")) all.unlocked.insert(key);
        }
        return all;
    }

    // Takes the files of the folder itself, without subfolders. One that cannot be read counts as
    // empty.
    Files readFiles() const {
        Files files;
        for (const auto& file : std::filesystem::directory_iterator(folder->path))
            if (file.is_regular_file()) files[file.path().filename()] = files::read(file.path()).value_or("");
        return files;
    }
    // Names that go on after "core.dmp" are saves as well.
    static bool isSave(const std::string& file) { return file.starts_with("core.dmp"); }
    /// Without what changes in every save.
    static std::string savedText(const Files& files) {
        // The storage of the game reads a copy, so two saves are the same when their keys and
        // values are, whatever the bytes look like. The play time is left out; with it, hardly any
        // two saves would match and each would cost a restart.
        const TemporaryFolder copy;
        for (const auto& [name, text] : files)
            if (isSave(name)) files::write(copy.path / name, text);
        const PersistentStorage saved(copy.path / "core.dmp");
        std::string text;
        for (const std::string& key : saved.allKeys())
            if (key != "totalplaytime") text += key + "=" + saved.stringForKey(key) + "\n";
        return text;
    }
    /// A game can be killed after each save that it writes, also when the next one follows in the same frame.
    void noteSaves(double time, Files& known, Moments& moments) const {
        const Files now = readFiles();
        for (const auto& [name, text] : now) {
            // Remembers the new text and compares it with the old one in a single step, so a save
            // counts once for each change.
            if (!isSave(name) || std::exchange(known[name], text) == text) continue;
            Files then = now;
            // Keeps just the one save that has changed, as if the game had died right after
            // writing it. Two saves written in one frame to different files thus become two
            // moments.
            std::erase_if(then, [&](const auto& file) { return isSave(file.first) && file.first != name; });
            // Under the same content the earliest time stays.
            moments.try_emplace(savedText(then), time, then);
        }
    }
    void writeFiles(const Files& files) const {
        // Emptied first, so that no file of a later moment mixes with those of an earlier one.
        for (const auto& file : std::filesystem::directory_iterator(folder->path)) remove_all(file.path());
        for (const auto& [name, text] : files) files::write(folder->path / name, text);
    }
    /// The game is started with what was on the disk.
    Belongings afterARestartWith(const Files& files) {
        writeFiles(files);
        launch({}, true);
        return belongings();
    }

    /// Both ways: quitting saves what there is, every few seconds of a show, or as often as
    /// tests/runs/loses-nothing-when-left asks for, and a killed game has one of the saves that it wrote meanwhile.
    /// `isPaidFor` shows may also leave the player as he was when they began.
    void leave(const std::function<void()>& prepare, const std::function<void()>& begin, double length,
               bool isPaidFor) {
        // The seconds between two quits. With 5, a show of 14 seconds is left at 0, 5 and 10.
        const char* const asked = std::getenv("LEAVE_EVERY");
        const double step = asked ? std::atof(asked) : 5;
        for (const bool isKilled : {false, true}) {
            SCOPED_TRACE(isKilled ? "killed" : "quit");
            launch(settings);
            // Given and saved before the second launch, so the player comes into the show with it
            // already on the disk.
            if (belongsToHim) belongsToHim();
            EconomyController::save();
            launch(settings, true);  // unlike the first start, this one saves nothing by itself before the show
            prepare();
            // Brings the disk up to the state after the preparations, so that `before` and
            // `atFirst` describe the same player.
            EconomyController::instance()->saveLocalEconomicState();
            const Belongings before = belongings();
            const Files atFirst = readFiles();
            // Saves made before the show are known from the start and do not count as moments of
            // it.
            Files known = atFirst;
            Moments moments;
            begin();
            scene->frames(2);
            noteSaves(0, known, moments);
            moments.try_emplace(savedText(known), 0, known);  // if there was none
            // A killed game is looked at after every frame, which makes about 480 looks in 8
            // seconds; one that quits saves on purpose at each step.
            for (double time = 0; time <= length; time += isKilled ? 1 / 60.0 : step) {
                if (isKilled) {
                    noteSaves(time, known, moments);
                    scene->frames();
                    continue;
                }
                // Saves as quitting does, but the show goes on, so one run provides all the
                // moments.
                EconomyController::save();
                const Files now = readFiles();
                moments.try_emplace(savedText(now), time, now);
                scene->seconds(step);
            }
            EconomyController::save();
            // From here on the folder is overwritten by each restart; the moments are safe in
            // memory.
            const Belongings atTheEnd = afterARestartWith(readFiles());
            // Without payment both are the same, so only the full result will do from the first
            // moment on.
            const Belongings atTheStart = isPaidFor ? afterARestartWith(atFirst) : atTheEnd;
            std::vector<std::pair<double, Files>> inOrder;
            for (auto& [text, moment] : moments) inOrder.push_back(std::move(moment));
            // The map is ordered by the content of the saves. Sorted by time, failures are
            // reported in the order of the show.
            std::ranges::sort(inOrder, {}, &std::pair<double, Files>::first);
            for (const auto& [time, files] : inOrder) {
                const Belongings found = afterARestartWith(files);
                // A state in between, such as coins gone and no prize, matches neither end and
                // fails.
                if (found != atTheStart) { EXPECT_EQ(found, atTheEnd) << "after " << time << " seconds"; }
            }
            // A show that changes nothing would pass all the comparisons above without proving
            // anything.
            EXPECT_FALSE(atTheEnd == before) << "nothing has happened";
        }
    }
    // With no continue left, the crash that follows ends the flight for good and no offer holds it
    // up.
    void flyWith(int points, int coins) {
        takeOff();
        game->continuesAvailable = 0;
        game->player->gainCoins(coins);
        EconomyController::setCurrentScore(points);
        EconomyController::syncTopScore();
    }
    /// As the game does it: what is saved in one frame is saved together.
    void inNextFrame(std::function<void()> deed) { AnimationHelper::playOnNextFrame(game, std::move(deed)); }

    std::function<void()> belongsToHim;  // when the game starts
    static inline const Settings kStoreWithAchievements{{"platform", "android"}, {"store", "google"}};
    Settings settings;
};

TEST_F(LeftInTheMiddle, ACrash) {
    leave([&] { flyWith(60, 37); }, [&] { inNextFrame([this] { crashNow(); }); }, 8, false);
}

TEST_F(LeftInTheMiddle, ANewLevel) {
    // Lowers what the level asks for, so that a flight of 60 points reaches it.
    settings = {{"levelRequirement_1", "5"}};
    leave([&] { flyWith(60, 0); }, [&] { inNextFrame([this] { crashNow(); }); }, 8, false);
}

TEST_F(LeftInTheMiddle, ASafe) {
    settings = kStoreWithAchievements;
    for (const int opened : {0, 1}) {  // the second one holds a boost
        SCOPED_TRACE(opened);
        // The crash belongs to the preparations here. The show is already on its way when leave()
        // starts to watch, so there is nothing left to begin.
        leave(
            [&] {
                EconomyController::setPlayerIntForKey("questGiftsCollected", opened);
                EconomyController::setPlayerIntForKey("MysteryMachineAchievementUnlockCounter", 6);
                flyWith(105, 0);
                crashNow();
            },
            [] {}, 14, true);
    }
}

/// One that is new, or one that the player has.
struct APrizeLeftInTheMiddle : LeftInTheMiddle, testing::WithParamInterface<bool> {
    // Both forms of every pilot, the plain one and the golden one.
    static void unlockAll() {
        for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters)
            for (const char* variant : {"", "_gold"}) EconomyController::unlockItem(pilot->characterID + variant);
    }
    void play(const char* machine, const char* button) {
        // Runs inside leave() once the game is up, as the price and the wallet are asked of it.
        // The coins cover one prize and leave 40 over.
        belongsToHim = [] {
            if (GetParam()) unlockAll();
            EconomyController::incrementWallet(EnvironmentController::intForKey("mystery box cost") + 40);
            EconomyController::incrementGoldenTickets(15, "test", true);
        };
        leave([&] { tap(machine); }, [&] { tap(button, 0); }, 14, true);
    }
};
TEST_P(APrizeLeftInTheMiddle, OfTheCoinMachine) {
    play("FitoutMiddleButtons/PrizeButton", "Prizes/PrizeButtons/BuyPrize");
}
TEST_P(APrizeLeftInTheMiddle, OfTheTicketMachine) {
    // A player who has everything finds a different button at this machine.
    play("FitoutMiddleButtons/GoldPrizeButton",
         GetParam() ? "Prizes/GoldPrizeButtons/BuyOther" : "Prizes/GoldPrizeButtons/BuyPrize");
}
// Runs each test for both players and names them by what they have.
INSTANTIATE_TEST_SUITE_P(Player, APrizeLeftInTheMiddle, testing::Bool(),
                         [](const auto& has) { return has.param ? "HasIt" : "LacksIt"; });

TEST_F(LeftInTheMiddle, ABoost) {
    belongsToHim = [] {
        EconomyController::incrementWallet(1000);
        EconomyController::incrementGoldenTickets(100, "test", true);
    };
    // Both ways to pay for the same boost, as each takes from a different purse.
    for (const std::string button : {"Coins/BuyButton", "Tickets/BuyWithTicketsButton"}) {
        SCOPED_TRACE(button);
        leave(
            [&] {
                // The panel opens at the item viewed last, so the button to buy belongs to the
                // laser.
                game->slotItemController->lastItemViewed = game->slotItemController->slotForID("item_laser");
                tap("FitoutMiddleButtons/BoostButton");
            },
            [&] { tap("Carousels/ItemSelectPanelButtons/" + button, 0); }, 2, true);
    }
}

TEST_F(LeftInTheMiddle, AReward) {
    // Has to be set before leave() launches the game.
    dailyRewardWaits = true;
    for (const int day : {1, 7})
        leave([&] { EconomyController::setPlayerIntForKey("dailyRewardsUnlocked", day); },
              [&] { inNextFrame([this] { game->menuController->object().send("claimDailyReward"); }); }, 7, false);
}

TEST_F(LeftInTheMiddle, AGift) {
    settings = kStoreWithAchievements;
    leave(
        [&] {
            EconomyController::setPlayerIntForKey("FreeGiftAchievementUnlockCounter", 6);
            // Claiming only brings up the gift and belongs to the preparations; the show begins
            // when it is opened.
            game->menuController->object().send("claimFreeGift");
            scene->seconds(1);
        },
        [&] { tap("FreeGiftButtons/Row/Open", 0); }, 7, false);
}

TEST_F(LeftInTheMiddle, AMission) {
    leave(
        [&] {
            // One kill is the goal, so a single notification wins it. The 37 coins of the flight
            // have to survive along with the mission.
            start(write("Kills110", 1));
            game->player->gainCoins(37);
        },
        [&] { inNextFrame([] { post("EnemyWasDestroyedNotification"); }); }, 8, false);
}

TEST_F(LeftInTheMiddle, ASecretPilot) {
    leave(
        [&] {
            // Chooses the pilot in advance. The offer comes up within the 6 seconds after the
            // crash, and the show is only the taking.
            EconomyController::setPlayerStringForKey("SecretUnlockCharacterID", "goodguy_owl");
            flyWith(0, 0);
            crashNow();
            scene->seconds(6);
        },
        [&] { tap("Offers/GameOverSecretUnlock/Banner/Take", 0); }, 4, false);
}

}  // namespace
}  // namespace game
