/*
 * Builds archives with libzip and unpacks them with the helper, from a file and from memory. The
 * helper returns the paths it has written, and on trouble it logs an error and returns what was
 * finished by then. The tests cover entries that point outside the target, damaged data, very
 * large contents and passwords.
 */
#include "foundation/device/VJZipHelper.h"

#include <gmock/gmock.h>
#include <zip.h>

#include "TestScene.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"

namespace game {
namespace {

using testing::ElementsAre;

struct VJZipHelperTest : testing::Test {
    TestScene scene;
    // Must stay above the paths below, which are built from it.
    const std::filesystem::path folder = dataFolder();
    const std::string file = folder / "archive.zip", out = folder / "out";

    /// The bytes of an archive with these entries, protected if there is a password.
    std::vector<std::uint8_t> archive(const std::vector<std::pair<std::string, std::string>>& entries,
                                      const char* password = nullptr, int method = ZIP_CM_STORE) {
        // Otherwise ZIP_CREATE would open the old archive and add to it.
        std::filesystem::remove(file);
        zip_t* zip = zip_open(file.c_str(), ZIP_CREATE, nullptr);
        for (const auto& [name, content] : entries) {
            // The buffer is not copied and is read only in zip_close, so the entries have to live
            // until then.
            const auto index =
                zip_file_add(zip, name.c_str(), zip_source_buffer(zip, content.data(), content.size(), 0), 0);
            zip_set_file_compression(zip, zip_uint64_t(index), method, 0);
            if (password) zip_file_set_encryption(zip, zip_uint64_t(index), ZIP_EM_AES_256, password);
        }
        EXPECT_EQ(zip_close(zip), 0);
        const std::string bytes = *files::read(file);
        return {bytes.begin(), bytes.end()};
    }
};

TEST_F(VJZipHelperTest, WritesItsFilesAndNothingElse) {
    // Only the two plain files are written and reported. The folder entry is not listed, and names
    // that are absolute or climb out are passed over: "sub/../../evil.txt" goes down one level and
    // up two.
    archive({{"a.txt", "first"},
             {"sub/b.txt", "second"},
             {"sub/empty/", ""},
             {"../evil.txt", "x"},
             {"/tmp/evil.txt", "x"},
             {"sub/../../evil.txt", "x"},
             {"..", "x"}});
    EXPECT_THAT(VJZipHelper::extractZipFile(file, "", out), ElementsAre(out + "/a.txt", out + "/sub/b.txt"));
    EXPECT_EQ(files::read(out + "/sub/b.txt"), "second");
    EXPECT_FALSE(std::filesystem::exists(folder / "evil.txt"));
    EXPECT_TRUE(scene.logged("FILESTREAM: "));
}

TEST_F(VJZipHelperTest, CountsOnlyWhatIsWhole) {
    // Entries are stored uncompressed, so "second" can be found in the bytes and changed, after
    // which its checksum no longer fits.
    auto bytes = archive({{"a.txt", "first"}, {"b.txt", "second"}, {"c.txt", "third"}});
    files::write(folder / "b.txt", "old");
    *std::ranges::search(bytes, std::string_view("second")).begin() = 'X';
    // Unpacking stops at the damaged entry: "a.txt" is kept, "c.txt" is not reached and the old
    // "b.txt" is left untouched.
    EXPECT_THAT(VJZipHelper::extractZipFileFromBytes(bytes, "", folder), ElementsAre((folder / "a.txt").string()));
    scene.expectError("EXCEPTION IN ZIP: ");
    EXPECT_EQ(files::read(folder / "b.txt"), "old");

    EXPECT_TRUE(VJZipHelper::extractZipFileFromBytes(std::vector<std::uint8_t>(100), "", out).empty());
    scene.expectError("EXCEPTION IN ZIP: ");
    EXPECT_TRUE(VJZipHelper::extractZipFile(folder / "nowhere", "", out).empty());
    scene.expectError("EXCEPTION IN ZIP: ");
}

TEST_F(VJZipHelperTest, ASmallArchiveCannotFillTheDisk) {
    // Each half is 40 MiB of spaces, which shrinks to almost nothing. The first fits the limit,
    // both together do not, and "levels.txt" after them is no longer written.
    const std::string half(40 << 20, ' ');
    const auto bytes = archive({{"a", half}, {"b", half}, {"levels.txt", "one"}}, nullptr, ZIP_CM_DEFLATE);
    EXPECT_LT(bytes.size(), 200'000u);
    EXPECT_THAT(VJZipHelper::extractZipFileFromBytes(bytes, "", out), ElementsAre(out + "/a"));
    scene.expectError("it holds too much");
    // Finds the entry without its extension and unpacks that one alone, so the limit is not met.
    EXPECT_EQ(VJZipHelper::textInArchive({bytes.begin(), bytes.end()}, "levels"), "one") << "nobody asked for the rest";
}

TEST_F(VJZipHelperTest, OpensProtectedEntriesWithTheirPassword) {
    const auto bytes = archive({{"a.txt", "secret"}}, "sesame");
    EXPECT_TRUE(VJZipHelper::extractZipFileFromBytes(bytes, "wrong", out).empty());
    scene.expectError("EXCEPTION IN ZIP: ");
    EXPECT_EQ(VJZipHelper::extractZipFileFromBytes(bytes, "sesame", out).size(), 1u);
    EXPECT_EQ(files::read(out + "/a.txt"), "secret");
}

}  // namespace
}  // namespace game
