/*
 * Tests helpers for files, lists and texts. Files are written to and read back from the data
 * folder, including ones whose replacement must fail. The text helpers are mostly checked by a
 * round trip or at the inputs where a simple conversion would go wrong.
 */
#include "foundation/device/SystemHelper.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "TestScene.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "foundation/extensions/StringExtensions.h"

namespace game {
namespace {

namespace fs = std::filesystem;

class SystemHelperTest : public testing::Test {
protected:
    TestScene scene;
    const fs::path folder = engine::dataFolder();
};

TEST_F(SystemHelperTest, ReplacesFilesWholeOrNotAtAll) {
    const std::string file = SystemHelper::documentFilePath("save");
    // The last content is shorter than the one before, so leftovers of the old file would show.
    for (const char* content : {"first", "second, longer", "3"}) {
        EXPECT_TRUE(SystemHelper::saveStringToFile(content, file));
        EXPECT_EQ(SystemHelper::stringWithContentsOfFile(file), content);
    }
    // The last argument appends instead of replacing, so "3" becomes "34".
    EXPECT_TRUE(SystemHelper::writeStringToFile(file, "4", true));
    EXPECT_EQ(SystemHelper::stringWithContentsOfFile(file), "34");

    // Nothing can take the place of a folder that is in use, and what should have been saved is still there.
    fs::create_directories(folder / "taken" / "inside");
    // The bytes go to a temporary file first, which then has to take the target's place. A folder
    // with something in it cannot be replaced, so the call fails and the temporary file stays. The
    // zero in the middle shows that the data is not cut there.
    EXPECT_FALSE(SystemHelper::writeBytesToFile(folder / "taken", std::vector<std::uint8_t>{'x', 0, 'y'}));
    scene.expectError("Error: writeDataToFile ");
    EXPECT_TRUE(fs::exists(folder / "taken" / "inside"));
    EXPECT_EQ(engine::files::read(folder / "temporaryAtomicBinarySaveFile"), std::string("x\0y", 3));
}

TEST_F(SystemHelperTest, ReadsTextsOfEveryMark) {
    const struct {
        const char* name;
        // Texts with zero bytes need their length given. The literals are split before the "1"
        // because "\01" would be read as a single character.
        std::string bytes;
        std::optional<std::string> text;
    } rows[] = {
        {"plain", "é1", "é1"},
        {"marked", "\xEF\xBB\xBFé1", "é1"},
        {"16 bits",
         {"\xFF\xFE\xE9\0"
          "1\0",
          6},
         "é1"},
        {"16 bits, high byte first",
         {"\xFE\xFF\0\xE9\0"
          "1",
          6},
         "é1"},
        {"empty", "", std::nullopt},
    };
    for (const auto& row : rows) {
        engine::files::write(folder / "text", row.bytes);
        EXPECT_EQ(SystemHelper::stringWithContentsOfFile(folder / "text"), row.text) << row.name;
    }
    // A missing file is logged and gives no text, the same result as an empty file, but a missing
    // folder throws.
    EXPECT_EQ(SystemHelper::stringWithContentsOfFile(folder / "nowhere"), std::nullopt);
    EXPECT_TRUE(scene.logged("Did not find file (This message is harmless). ["));
    EXPECT_THROW(SystemHelper::stringWithContentsOfFile(folder / "no" / "where"), fs::filesystem_error);
}

TEST(SystemHelper, HelpsWithLists) {
    EXPECT_EQ(SystemHelper::listToString(std::vector<std::string>{"a", "b"}), R"(["a","b"])");
    EXPECT_EQ(SystemHelper::listToString(std::vector<int>{1}), R"(["1"])");
    EXPECT_EQ(SystemHelper::listToString(std::vector<int>{}), "[]");
    // Case is ignored beyond plain ASCII too, while an accent still makes a difference.
    EXPECT_TRUE(SystemHelper::stringsMatch("Éclair", "éCLAIR"));
    EXPECT_FALSE(SystemHelper::stringsMatch("Eclair", "Éclair"));

    std::vector<std::string> items{"old"};
    // The old items are replaced, the lines are put in lower case and empty ones are dropped. Only
    // "\n" separates lines, so "\r" stays.
    SystemHelper::setItemsFromLinesOfText(items, "One\n\nTWO\r\n");
    EXPECT_THAT(items, testing::ElementsAre("one", "two\r"));

    engine::Random::seed(1);
    const auto next = engine::Random::bits();
    // Seeding again repeats the sequence. If the next bits are the same, the empty list used up no
    // random number.
    engine::Random::seed(1);
    EXPECT_EQ(SystemHelper::randomElement(std::vector<int>{}), 0);
    EXPECT_EQ(engine::Random::bits(), next);
    EXPECT_EQ(SystemHelper::randomElement(std::vector<int>{7}), 7);
}

TEST(StringExtensions, EscapedTextsComeBack) {
    for (const char* text : {"", "plain", "a & b", "\"it's\" <b>&amp;</b>", "&lt;"})
        EXPECT_EQ(StringExtensions::UnEscapeXML(StringExtensions::EscapeXML(text)), text);
    EXPECT_EQ(StringExtensions::EscapeXML("it's"), "it&apos;s");
    // Each entity is decoded once, so "&amp;lt;" becomes "&lt;" and not "<". A lone "&" and an
    // unknown entity stay as they are.
    EXPECT_EQ(StringExtensions::UnEscapeXML("&amp;lt; & &nbsp;"), "&lt; & &nbsp;");
}

TEST(StringExtensions, ConvertsVectorsAndBytes) {
    EXPECT_EQ(StringExtensions::ToVector3(" (1, 2.5, -3) "), engine::Vector3(1, 2.5f, -3));
    EXPECT_THROW(StringExtensions::ToVector3("1,2"), std::invalid_argument);
    // These characters take one, two, three and four bytes in UTF-8.
    const std::string text = "aé飛😀";
    EXPECT_EQ(StringExtensions::BytesToString(StringExtensions::StringToBytes(text)), text);
    EXPECT_THROW(StringExtensions::BytesToString(std::vector<std::uint8_t>(3)), std::invalid_argument);
}

}  // namespace
}  // namespace game
