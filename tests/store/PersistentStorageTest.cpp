/*
 * Checks that a store of keys and values finds its newest whole state again, whatever has happened
 * to its files. Saves go round six files and carry a count; loading takes the highest count among
 * the files that pass their check and otherwise falls back to older ones. The tests write through
 * one store and read through a new one, as a restart would, and in between they damage, move or
 * re-date the files. The last test kills a saving process again and again.
 */
#include "store/PersistentStorage.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <fstream>
#include <random>
#include <thread>

#include "Eventually.h"
#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/core/Base64.h"
#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/data/RunFolder.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

namespace fs = std::filesystem;

class PersistentStorageTest : public testing::Test {
protected:
    // Members are set up in the order they are declared: the scene exists before the folder is
    // asked for, and the path is built from the folder.
    TestScene scene;
    const fs::path folder = dataFolder();
    const std::string path = folder / "core.dmp";

    // The index is the count of the save modulo six, so it runs from 0 to 5 and the sixth save
    // lies in file 0.
    std::string file(int index) const { return path + ".2." + std::to_string(index); }
    /// A run of the game that saves each of these once.
    void saveInTurn(std::initializer_list<int> values) const {
        // A new store first loads what is there, so the count goes on from the last call and so
        // does the turn of the files.
        PersistentStorage store(path);
        for (const int value : values) {
            store.setInt("playerWallet", value);
            ASSERT_TRUE(store.save());
        }
    }
    // Reads from the disk through a new store. -1 means that no file gave a wallet.
    int loaded() const { return PersistentStorage(path).intForKey("playerWallet", -1); }
};

TEST_F(PersistentStorageTest, KeepsEverythingOverARestart) {
    PersistentStorage store(path);
    store.setString("PlayerName", "飛行 😀");
    store.setInt("lowest", std::numeric_limits<int>::min());
    store.setFloat("time", 0.1f);
    store.setString("empty", "");
    store.setString("gone", "x");
    // Keys are the same in any case, so this removes "gone". The list below shows them in lower
    // case, in the order they were set and without the save count, which is in the file all the
    // same.
    store.removeKey("Gone");
    store.save();

    const PersistentStorage next(path);
    EXPECT_THAT(next.allKeys(), testing::ElementsAre("playername", "lowest", "time", "empty"));
    EXPECT_EQ(next.stringForKey("playername"), "飛行 😀");
    EXPECT_EQ(next.intForKey("LOWEST"), std::numeric_limits<int>::min());
    EXPECT_EQ(next.floatForKey("time"), 0.1f);
    // An empty text is a value and not a missing key, so the default must not replace it.
    EXPECT_EQ(next.stringForKey("empty", "default"), "");
    EXPECT_EQ(next.stringForKey("gone", "default"), "default");
}

TEST_F(PersistentStorageTest, SavesIntoSixFilesInTurn) {
    PersistentStorage store(path);
    for (const int index : {1, 2, 3, 4, 5, 0, 1}) {
        // Removed first, or the second turn of file 1 would pass on the file left by the first.
        fs::remove(file(index));
        store.save();
        EXPECT_TRUE(fs::exists(file(index))) << index;
    }
}

TEST_F(PersistentStorageTest, HasTheFormatOfOldSaves) {
    EnvironmentController::addEnvironmentValueForKey("ABCD", "saveFileKeyVersion2");
    PersistentStorage store(path);
    EXPECT_EQ(store.stateToString(), "0\n");
    store.setInt("playerWallet", 250);
    // The number in front is the sum of the character codes of all keys and values: 1302 for
    // "playerwallet" and 151 for "250" make 1453. An empty state has 0.
    EXPECT_EQ(store.stateToString(), "1453\nplayerwallet\t250\n");
    // The store has taken its key by now, so a later change must not touch what it writes.
    EnvironmentController::addEnvironmentValueForKey("too late", "saveFileKeyVersion2");
    store.save();
    std::string plain;
    // Each UTF-16 unit is a character plus a letter of the key, which repeats after four. The
    // first is 150: less 100 for "d" that is 50, the digit 2.
    const std::string key = "dabc";  // in lower case, from the fourth letter on
    for (const char16_t unit : engine::toUtf16(*engine::files::read(file(1))))
        plain += char(unit - key[plain.size() % 4]);
    // The save count is an entry like the others, named "#savecount", and is part of the sum:
    // 1453, 1019 for its name and 49 for "1" make 2521.
    EXPECT_EQ(plain, "2521%$%playerwallet!%#%!250%$%#savecount!%#%!1%$%");
}

TEST_F(PersistentStorageTest, TextsThatHoldSeparatorsHurtNobody) {
    // Each text is both key and value. Those that end in part of a separator are the hard ones:
    // "%$" followed by the real "%$%" reads as a separator two characters too early. "last" is set
    // after them all and shows that no later entry is lost to that.
    const char* const texts[] = {"a%$%b", "a!%#%!b", "a\tb", "a\nb", "ends with %$", "ends with !%#%", "100%", "%$%$%"};
    PersistentStorage store(path);
    for (const char* text : texts) store.setString(text, text);
    store.setString("last", "whole");
    store.save();
    const PersistentStorage next(path);
    EXPECT_EQ(next.allKeys().size(), 6);  // four of them now read "a b"
    EXPECT_EQ(next.stringForKey("a b"), "a b");
    EXPECT_EQ(next.stringForKey("100%"), "100%");
    EXPECT_EQ(next.stringForKey("last"), "whole");
}

TEST_F(PersistentStorageTest, LoadsTheNewestStateThatIsWhole) {
    // Each kind of damage is applied to one file after another, newest first, and every time the
    // next older state has to appear. When all six are damaged nothing is left, and the next row's
    // saves start again at count 1, so that value and file match once more.
    const struct {
        const char* name;
        void (*damage)(std::string&);
    } rows[] = {
        {"empty", [](std::string& text) { text.clear(); }},
        {"zeros", [](std::string& text) { text.assign(text.size(), '\0'); }},
        {"garbage",
         [](std::string& text) {
             for (char& c : text) c = char(c * 7 + 1);
         }},
        {"cut off", [](std::string& text) { text.resize(text.size() / 2); }},
        {"last block lost", [](std::string& text) { std::fill(text.begin() + text.size() / 2, text.end(), '\0'); }},
        {"a flipped bit", [](std::string& text) { text[text.size() / 2] ^= 1; }},
        {"another's file", [](std::string& text) { text = "hello"; }},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        saveInTurn({1, 2, 3, 4, 5, 6});
        for (int newest = 6; newest > 0; --newest) {
            EXPECT_EQ(loaded(), newest);
            std::string text = *engine::files::read(file(newest % 6));
            row.damage(text);
            // The old time is put back, so that the rewritten file differs in its content only.
            const auto time = fs::last_write_time(file(newest % 6));
            engine::files::write(file(newest % 6), text);
            fs::last_write_time(file(newest % 6), time);
        }
        EXPECT_EQ(loaded(), -1);
    }
}

TEST_F(PersistentStorageTest, NeverTakesADamagedFileForTrue) {
    saveInTurn({123456789});
    const std::string whole = *engine::files::read(file(1));
    // A fixed seed, so that a failure comes again in the next run.
    std::mt19937 random(1);
    const auto expectRefused = [&](const std::string& text) {
        std::ofstream(file(1), std::ios::binary) << text;
        // The random byte can happen to be the one that was there. Then the file is whole and has
        // to load.
        EXPECT_EQ(loaded(), text == whole ? 123456789 : -1) << testing::PrintToString(text);
    };
    for (size_t at = 0; at < whole.size(); ++at) {
        std::string text = whole;
        text[at] = char(random());
        expectRefused(text);
        expectRefused(text.substr(0, whole.size() - 2));  // without the end, whose loss may make up for the change
        expectRefused(whole.substr(0, at));
    }
}

TEST_F(PersistentStorageTest, TheNewestSaveCountsWhateverTheClockSays) {
    saveInTurn({1, 2, 3});
    for (int i = 1; i <= 3; ++i)  // written with the clock a day ahead
        fs::last_write_time(file(i), fs::last_write_time(file(i)) + std::chrono::hours(24));
    // This save is dated a day before the other three and still has to win, as its count is 4 and
    // theirs end at 3.
    saveInTurn({4});
    EXPECT_EQ(loaded(), 4);
    for (int i = 1; i <= 3; ++i)  // copied, in the order of their names
        fs::last_write_time(file(i), fs::file_time_type::clock::now() + std::chrono::seconds(i));
    EXPECT_EQ(loaded(), 4);
}

TEST_F(PersistentStorageTest, FilesFromBeforeTheCountGoByTheirTime) {
    PersistentStorage old(path);
    // These states carry no count, so the latest time decides: file 4, though file 3 is written
    // last. The save that follows is hours older than all of them by its time, but it has a count
    // and so comes first.
    for (const int index : {2, 4, 3}) {
        old.setInt("playerWallet", index);
        engine::files::write(file(index), *engine::fromBase64(old.exportSaveToDiskVersion2()));
        fs::last_write_time(file(index), fs::file_time_type::clock::now() + std::chrono::hours(index));
    }
    EXPECT_EQ(loaded(), 4);
    saveInTurn({5});
    EXPECT_EQ(loaded(), 5);
}

TEST_F(PersistentStorageTest, ASaveThatCannotBeReadIsSetAsideNotOverwritten) {
    saveInTurn({250});
    const std::string whole = *engine::files::read(file(1));
    fs::rename(file(1), folder / "elsewhere");
    // The name has to be free before a directory can take it, hence the detour through
    // "elsewhere". The store must then move the directory aside with all it holds and save in its
    // place.
    fs::create_directory(file(1));  // not even the administrator reads that as a file
    fs::rename(folder / "elsewhere", file(1) + "/inside");
    saveInTurn({1});
    EXPECT_EQ(loaded(), 1);
    EXPECT_EQ(engine::files::read(file(1) + ".unreadable/inside"), whole);

    // With its only state unreadable, the store starts at count 1 and needs file 1 again. The
    // first name for things set aside is taken, so this one gets a 2 and both are kept.
    engine::files::write(file(1), "under another key");
    saveInTurn({2});
    EXPECT_EQ(engine::files::read(file(1) + ".unreadable2"), "under another key");
}

TEST_F(PersistentStorageTest, ReadsTheOldSingleFileWhenThereIsNothingElse) {
    PersistentStorage old(path);
    old.setInt("playerWallet", 7);
    old.saveToDiskVersion1();
    EXPECT_EQ(loaded(), 7);
    saveInTurn({8});
    // Written after the save of 8, yet it must not win: the old file counts only when none of the
    // six can be read, as after the damage below.
    old.saveToDiskVersion1();
    EXPECT_EQ(loaded(), 8);
    engine::files::write(file(1), "damaged");
    EXPECT_EQ(loaded(), 7);
}

TEST_F(PersistentStorageTest, TakesOverAStateFromCustomerSupport) {
    PersistentStorage store(path);
    store.setInt("playerWallet", 9);
    std::string word = store.exportSaveToDiskVersion2();
    // The word arrives as Base64 whose special characters are escaped as in a web address, so the
    // import has to undo both.
    for (const auto& [letter, escape] : {std::pair{"/", "%2f"}, {"+", "%2b"}, {"=", "%3d"}})
        word = engine::replaced(word, letter, escape);
    const auto import = [&](const std::string& text) {
        engine::files::write(folder / "customerSupport.txt", text);
        // Overwritten so that a success shows as 9. A refusal must leave the 1, which the sign
        // turns into -1. "kept" is not in the word and has to survive either way: an import adds
        // to the state and does not replace it.
        store.setInt("playerWallet", 1);
        store.setInt("kept", 1);
        const bool success = store.ReadCustomerSupportGameState();
        EXPECT_EQ(store.intForKey("kept"), 1);
        return success ? store.intForKey("playerWallet") : -store.intForKey("playerWallet");
    };
    EXPECT_EQ(import(word + "\n"), 9);
    for (const std::string& bad : {word.substr(4), word.substr(0, word.size() / 8 * 4), word + "*", std::string()})
        EXPECT_EQ(import(bad), -1) << bad;
}

TEST_F(PersistentStorageTest, WritesNothingWhenSavingIsDisabled) {
    EnvironmentController::addEnvironmentValueForKey("YES", "disableLocalSave");
    PersistentStorage store(path);
    store.save();
    store.saveToFile(path + ".txt");
    EXPECT_TRUE(fs::is_empty(folder));
}

/// The program is killed in the middle of its work, again and again. What it had saved must still be there, whole.
/// Tells what is not.
std::string lossThroughKills() {
    // A child process saves rounds in which all keys hold the same number. After each kill the
    // parent loads the files: keys with different numbers mean a torn save, a number below the
    // last one reported means a lost save.
    constexpr int keys = 50, kills = 150;
    const fs::path memory = "/dev/shm";  // the faster the disk, the more kills hit the program at work
    const RunFolder folder(::access(memory.c_str(), W_OK) == 0 ? memory : fs::temp_directory_path());
    const std::string path = folder.path / "core.dmp";
    // Shared memory outlives the child that wrote to it, and it starts at zero.
    auto& saved = *static_cast<std::atomic<int>*>(
        ::mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    std::mt19937 random(2);
    for (int kill = 1; kill <= kills; ++kill) {
        const int before = saved;
        const pid_t child = ::fork();
        if (child == 0) {
            PersistentStorage store(path);
            // Has no end of its own: the child leaves by the kill or by _exit, and so never runs
            // on into the parent's code.
            for (int round = before + 1;; ++round) {
                for (int key = 0; key < keys; ++key) store.setInt("key" + std::to_string(key), round);
                if (!store.save()) ::_exit(1);
                // Set only after save has returned. A kill between the two leaves the disk one
                // round ahead, so with 7 reported an 8 is fine and a 6 is a loss.
                saved = round;
            }
        }
        // Waits for the child's first save, so that the kill hits it at work. If none comes, the
        // child is still killed and collected before the function returns.
        const bool isAtWork = eventually([&] { return saved != before; });
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 500));
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
        if (!isAtWork) return "It saves nothing after " + std::to_string(kill - 1) + " kills";

        const PersistentStorage store(path);
        const int round = store.intForKey("key0");
        for (int key = 0; key < keys; ++key)
            if (const int found = store.intForKey("key" + std::to_string(key)); found != round || found < saved)
                return "Kill " + std::to_string(kill) + " left " + std::to_string(found) + " in key " +
                       std::to_string(key) + ", after " + std::to_string(saved) + " was saved";
        // Catches up with the disk, which may be a round ahead. The next child starts from there,
        // and a change of the number then means that it has saved.
        saved = round;
    }
    return "";
}

/// For thousands of kills: --gtest_repeat=20
TEST_F(PersistentStorageTest, SurvivesBeingKilledAtAnyMoment) {
    // The loss goes to stderr, since the exit code can only tell that there was one.
    const auto tellLoss = [] {
        const std::string loss = lossThroughKills();
        std::fputs(loss.c_str(), stderr);
        std::_Exit(loss.empty() ? 0 : 1);
    };
    // In a new process: a child of this one, which may have threads, could find a lock that nobody will ever open.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(tellLoss(), testing::ExitedWithCode(0), "");
}

}  // namespace
}  // namespace game
