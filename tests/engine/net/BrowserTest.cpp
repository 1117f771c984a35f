/*
 * Checks which addresses a Browser lets through and how the desktop's passes one on. The first
 * test overrides show to collect what open accepts. The second puts a script named xdg-open at the
 * front of the PATH and reads what it was called with.
 */
#include "engine/net/Browser.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <cstdlib>

#include "Eventually.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"

namespace engine {
namespace {

TEST(Browser, OpensOnlyWebAddresses) {
    struct : Browser {
        std::string shown;
        void show(const std::string& address) override { shown += address + ' '; }
    } browser;
    // Keeps the log quiet during the loop; listen returns the listener it replaces, which is put
    // back afterwards.
    const auto before = log::listen([](log::Channel, const std::string&) {});
    for (const char* address : {"https://a", "", "file:///b", "--help", "HTTP://c", "/d", "itms-apps://e"})
        browser.open(address);
    log::listen(before);
    EXPECT_EQ(browser.shown, "https://a HTTP://c itms-apps://e ");
}

TEST(Browser, TheDesktopsGetsTheAddressAsOneArgument) {
    const TemporaryFolder folder;
    const auto program = folder.path / "xdg-open", seen = folder.path / "seen";
    // Writes the number of arguments and the first one. The file gets its final name only when
    // complete, so the wait below cannot find half of it.
    files::write(program,
                 "#!/bin/sh\nprintf '%s %s' $# \"$1\" > \"$0.part\"; mv \"$0.part\" '" + seen.string() + "'\n");
    ::chmod(program.c_str(), 0755);
    const std::string path = std::getenv("PATH");
    ::setenv("PATH", (folder.path.string() + ':' + path).c_str(), 1);
    // Spaces, quotes and a command substitution would split or run if a shell read them. The
    // leading 1 in the result shows that they came as one argument.
    DesktopBrowser().open("https://a/?b=c d&e;$(touch f)'\"");
    ::setenv("PATH", path.c_str(), 1);
    ASSERT_TRUE(eventually([&] { return std::filesystem::exists(seen); }));
    EXPECT_EQ(files::read(seen), "1 https://a/?b=c d&e;$(touch f)'\"");
}

}  // namespace
}  // namespace engine
