/*
 * Checks that preferences survive being written and read again, that saving in the background
 * loses nothing, and that damaged lines are skipped. The file holds one entry per line with key,
 * type and value parted by tabs. Each test writes through one object or by hand and reads with a
 * fresh one.
 */
#include "engine/data/Preferences.h"

#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"

namespace engine {
namespace {

TEST(Preferences, ComeBackAtTheNextStartAsTheyWere) {
    const TemporaryFolder folder;
    const auto file = folder.path / "new/.preferences";
    {
        // There is no call to save: the end of the block has to write the file, and the folder
        // "new" has to be made for it.
        Preferences preferences(file);
        // Tabs and line ends part the entries in the file, so they must be escaped in keys too.
        // The backslash followed by n must not come back as a line end.
        preferences.setInt("a key\twith\nall \\n", -5);
        preferences.setFloat("speed", 0.1f);
        preferences.setText("name", "tab\t line\n back\\slash \\t ä");
        preferences.setInt("gone", 1);
        preferences.remove("gone");
    }
    const Preferences preferences(file);
    EXPECT_EQ(preferences.getInt("a key\twith\nall \\n"), -5);
    EXPECT_EQ(preferences.getFloat("speed"), 0.1f);
    EXPECT_EQ(preferences.getText("name"), "tab\t line\n back\\slash \\t ä");
    EXPECT_FALSE(preferences.has("gone"));
    EXPECT_EQ(preferences.getInt("name", 7), 7) << "a text is no number";
}

TEST(Preferences, AreSavedBehindTheGameAndAgainAfterAFailure) {
    const TemporaryFolder folder;
    const auto file = folder.path / "new/preferences";
    // A file stands where the folder should be, so saving fails until it is removed.
    files::write(file.parent_path(), "where the folder should be");
    const auto before = log::listen([](log::Channel, const std::string&) {});
    Preferences preferences(file);
    preferences.setInt("a", 1);
    preferences.saveBehind();
    // The value is still unsaved after the failed attempt in the background, and save() has to say
    // so.
    EXPECT_FALSE(preferences.save());
    std::filesystem::remove(file.parent_path());
    preferences.saveBehind();
    // A change made after the background save began must not be lost: the 3 below needs both the 1
    // and the 2.
    preferences.setInt("b", 2);  // while the disk is at work
    EXPECT_TRUE(preferences.save());
    log::listen(before);
    const Preferences next(file);
    EXPECT_EQ(next.getInt("a") + next.getInt("b"), 3);
}

TEST(Preferences, ADamagedLineCostsOnlyItself) {
    const TemporaryFolder folder;
    const auto file = folder.path / "preferences";
    files::write(file, "first\tint\t1\nbroken\tint\t1x\nhalf\tin\nlast\ttext\tend\n");
    std::vector<std::string> lines;
    const auto before = log::listen([&](log::Channel, const std::string& line) { lines.push_back(line); });
    const Preferences preferences(file);
    log::listen(before);
    EXPECT_EQ(preferences.getInt("first"), 1);
    EXPECT_EQ(preferences.getText("last"), "end");
    EXPECT_FALSE(preferences.has("broken"));
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[0], file.string() + ":2: not a preference, left out");
}

}  // namespace
}  // namespace engine
