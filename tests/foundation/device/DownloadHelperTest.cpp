/*
 * Downloads from a small server on this machine and checks which callback is called, with what
 * text and when. The server answers, refuses or stays silent depending on the path. Timeouts run
 * on the scene's clock, so they are tested by stepping frames, while real answers have to be
 * waited for.
 */
#include "foundation/device/DownloadHelper.h"

#include <gtest/gtest.h>

#include "Eventually.h"
#include "TestScene.h"
#include "engine/net/LoopbackServer.h"
#include "foundation/debug/SetZDebug.h"

namespace game {
namespace {

class DownloadHelperTest : public testing::Test {
protected:
    TestScene scene;
    Component& host = *scene.add<SetZDebug>();
    std::string result;
    engine::LoopbackServer server{[](const std::string& request) {
        // An empty string leaves the request unanswered, which is what the timeout tests need.
        if (request.starts_with("GET /silent")) return std::string();
        if (request.starts_with("GET /gone")) return engine::LoopbackServer::answer(404, "");
        return engine::LoopbackServer::answer(200, "fine");
    }};

    // Lets requests go out to the local server.
    DownloadHelperTest() { webRequests().offline = false; }

    void download(const std::string& path, float timeout = DownloadHelper::downloadTimeout) {
        DownloadHelper::download(
            host, server.address(path),
            [this](const std::string& id, const WebAnswer& answer) { result = id + " got " + answer.body; },
            [this](const std::string& id, const std::string& message) { result = id + " failed: " + message; }, "it",
            timeout);
    }
    void checkConnection(const std::string& url) {
        DownloadHelper::checkInternetConnection(
            host, url, [this] { result = "online"; }, [this] { result = "offline"; });
    }
    /// The game's time is no quicker than the server's.
    void waitForResult() {
        // Each try runs one frame of a millisecond and then looks for a result, so many tries use
        // up little of the timeout.
        EXPECT_TRUE(eventually([&] { return scene.frames(1, 0.001), !result.empty(); }));
    }
};

TEST_F(DownloadHelperTest, HandsOverWhatCame) {
    download("/");
    waitForResult();
    EXPECT_EQ(result, "it got fine");
}

TEST_F(DownloadHelperTest, SaysWhyNothingCame) {
    download("/gone");
    waitForResult();
    EXPECT_TRUE(result.starts_with("it failed: [WWW] URL Load:" + server.address("/gone") + "  -->ERROR:")) << result;
}

TEST_F(DownloadHelperTest, GivesUpOnASilentServer) {
    download("/silent", 5);
    // Twenty quarters make exactly 5 seconds, which is not yet over the limit; the next frame is.
    // A quarter has no rounding error, so the edge is sharp.
    scene.frames(20, 0.25);
    EXPECT_EQ(result, "");
    scene.frames(1, 0.25);
    EXPECT_EQ(result, "it failed: [WWW] URL Load:" + server.address("/silent") + "  -->taking too long.. bailed");
}

TEST_F(DownloadHelperTest, SaysNothingOnceItsHostIsHidden) {
    download("/silent", 1);
    // Hiding the host ends the download without either callback, even though 3 seconds are well
    // past the timeout of 1.
    host.object().setActive(false);
    scene.seconds(3);
    EXPECT_EQ(result, "");
}

TEST_F(DownloadHelperTest, ChecksTheConnection) {
    const struct {
        const char* path;
        const char* result;
    } rows[] = {{"/", "online"}, {"/gone", "offline"}};
    for (const auto& row : rows) {
        // An old result would end the wait at once.
        result.clear();
        checkConnection(server.address(row.path));
        waitForResult();
        EXPECT_EQ(result, row.result);
    }
    result.clear();
    // An empty address is reported as offline, but only in the next frame and not during the call.
    checkConnection("");
    EXPECT_EQ(result, "");
    scene.frames();
    EXPECT_EQ(result, "offline");

    result.clear();
    checkConnection(server.address("/silent"));
    // The check gives up somewhere between 7.9 and 9.4 seconds.
    scene.seconds(7.9);
    EXPECT_EQ(result, "");
    scene.seconds(1.5);
    EXPECT_EQ(result, "offline");
}

}  // namespace
}  // namespace game
