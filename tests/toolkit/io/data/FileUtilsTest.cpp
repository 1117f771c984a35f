/*
 * Runs the file helpers on a real temporary folder, from building a tree through copying and
 * renaming to emptying it. The cases chosen are those where a careless helper would copy without
 * end or write over a file.
 */
#include "toolkit/io/data/FileUtils.h"

#include "TestScene.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"

namespace Tessera {

namespace {

TEST(FileUtils, CopiesATreeIntoItselfOnceAndLosesNoFile) {
    TestScene scene;
    const engine::TemporaryFolder top;
    const std::string root = top.path;
    FileUtils::EnsureDirectoryExists(std::vector<std::string>{root, "/a/", "b"});
    engine::files::write(root + "/one", "1");
    engine::files::write(root + "/a/b/two", "2");

    // The target lies inside the source. A copy that walked into its own output would find a/copy
    // again, so that folder must be left out.
    FileUtils::CopyAll(root, root + "/a/copy");
    EXPECT_EQ(engine::files::read(root + "/a/copy/a/b/two"), "2");
    EXPECT_FALSE(FileUtils::DoesDirectoryExists(root + "/a/copy/a/copy"));

    for (const bool isCopied : {false, true}) {  // the first call only makes the folder
        FileUtils::CopyFile(root, "one", root + "/new", false);
        EXPECT_EQ(engine::files::read(root + "/new/one").has_value(), isCopied);
    }
    // The file is there from the second call, so a third one must fail rather than replace it.
    // Renaming onto an existing file fails likewise.
    EXPECT_ANY_THROW(FileUtils::CopyFile(root, "one", root + "/new", false));
    EXPECT_ANY_THROW(FileUtils::RenameFile(root + "/one", root + "/a/b/two"));

    FileUtils::DeleteExistingDirectoryAtPath(root);
    // The folder itself remains, since is_empty throws for a path that does not exist.
    EXPECT_TRUE(std::filesystem::is_empty(root));
    EXPECT_EQ(FileUtils::MakeSafeFileName("a b/c:d"), "a_b_c_d");
}

}  // namespace

}  // namespace Tessera
