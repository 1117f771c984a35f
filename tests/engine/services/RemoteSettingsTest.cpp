/*
 * Fetches settings from a loopback web server into a first scene, sends that scene a series of
 * unusable replies, then starts a second scene on the same data folder, which has to know the
 * fetched values without asking again. The folder, the server and the counter of updates live
 * outside both scenes, so they carry over from one to the next.
 */
#include "engine/services/RemoteSettings.h"

#include <gtest/gtest.h>

#include "Eventually.h"
#include "TestScene.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/net/LoopbackServer.h"
#include "engine/services/Outside.h"

namespace engine {
namespace {

TEST(RemoteSettings, ComeFromTheWebAndStayForTheNextStart) {
    std::string answer = LoopbackServer::answer(200, "coins\t300\nspeed\t1.5\r\non\tyes\nscore tier 1\t10-20\n");
    const LoopbackServer server([&](const std::string&) { return answer; });
    const TemporaryFolder folder;
    int updates = 0;
    {
        TestScene scene;
        Outside::current().keepDataIn(folder.path);
        webRequests().offline = false;
        remoteSettings().address = server.address();
        const auto listener = remoteSettings().whenUpdated([&] { ++updates; });
        // The returned handle is dropped here, which ends the subscription at once; the listener
        // above stays because its handle is kept.
        std::ignore = remoteSettings().whenUpdated([] { FAIL() << "nobody listens any more"; });
        EXPECT_EQ(remoteSettings().getInt("coins", 225), 225);
        remoteSettings().refresh();
        ASSERT_TRUE(eventually([&] { return scene.frames(), updates == 1; }));
        EXPECT_EQ(remoteSettings().getInt("coins", 225), 300);

        for (const std::string& bad :
             {LoopbackServer::answer(200, "<html>please log in</html>"), LoopbackServer::answer(200, ""),
              LoopbackServer::answer(200, " \n\t<body>\n"), LoopbackServer::answer(302, "", "Location: /login\r\n"),
              LoopbackServer::answer(500, "coins\t1")}) {
            answer = bad;
            // Otherwise the message about the previous bad answer would end the wait below at
            // once.
            scene.log.clear();
            remoteSettings().refresh();
            ASSERT_TRUE(eventually([&] { return scene.frames(), scene.logged("stay as they are"); }));
        }
    }
    TestScene scene;
    Outside::current().keepDataIn(folder.path);
    EXPECT_EQ(remoteSettings().getInt("coins", 225), 300);
    EXPECT_EQ(remoteSettings().getFloat("speed"), 1.5f);
    EXPECT_TRUE(remoteSettings().getBool("on"));
    EXPECT_EQ(remoteSettings().getText("score tier 1"), "10-20");
    EXPECT_EQ(remoteSettings().getInt("score tier 1", 7), 7) << "is no number";
    // None of the five bad answers counted as an update.
    EXPECT_EQ(updates, 1);
}

}  // namespace
}  // namespace engine
