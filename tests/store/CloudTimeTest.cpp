/*
 * Checks the game's clock against a device clock that the tests can move and against time servers
 * on this machine. Bootstrap starts the queries, frames carry the answers in, and the offset found
 * is kept in the preferences for the next launch. Times are compared as whole seconds from the
 * moment the fixture was made.
 */
#include "store/CloudTime.h"

#include "Eventually.h"
#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Preferences.h"
#include "store/FakeTimeServer.h"

namespace game {
namespace {

using namespace std::chrono_literals;
using Time = CloudTime::Time;

class CloudTimeTest : public testing::Test {
protected:
    TestScene scene;
    const Time noon = deviceClock().now();

    /// Runs the game until the servers have answered.
    bool becomesReady() {
        const bool isReady = eventually([] { return CloudTime::IsReady(); });
        // A frame of no length lets the game take in the answer without moving the time that is
        // about to be compared.
        scene.frames(1, 0);
        return isReady;
    }
    static auto secondsFrom(Time time) {
        return std::chrono::round<std::chrono::seconds>(CloudTime::UtcTime() - time).count();
    }
};

TEST_F(CloudTimeTest, IsNotMovedByChangesOfTheDevicesClock) {
    EXPECT_EQ(CloudTime::UtcTime(), noon);
    // Without servers there is nothing to wait for, so the clock is ready at once.
    CloudTime::Bootstrap({}, "");
    EXPECT_TRUE(CloudTime::IsReady());
    // A day's jump of the device's clock must not show: only the 60 frames of one second count.
    deviceClock().changeTimeOfDay(noon + 24h);
    scene.frames(60, 1);
    EXPECT_EQ(secondsFrom(noon), 60);
}

TEST_F(CloudTimeTest, AServerSetsItRightAndTheNextLaunchRemembers) {
    FakeTimeServer server(noon + 1h);
    int updates = 0;
    CloudTime::CloudTimeHasUpdatedDelegate = [&] { ++updates; };
    // The empty name must be passed over for the real server after it.
    CloudTime::Bootstrap({"", server.name()}, "");
    deviceClock().changeTimeOfDay(noon - 24h);  // while the query is under way
    ASSERT_TRUE(becomesReady());
    EXPECT_EQ(secondsFrom(noon), 3600);
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(preferences().getInt("ntpTimeOffset"), 3600);
}

TEST_F(CloudTimeTest, WhenNoServerAnswersTheDevicesTimeWillDoWithWhatWasKnownOfIt) {
    preferences().setInt("ntpTimeOffset", 3600);
    const std::string nobody = "127.0.0.1:9";
    CloudTime::Bootstrap({nobody, nobody}, "");
    EXPECT_FALSE(CloudTime::IsReady()) << "they may still answer";
    // Each check also plays a short frame, since giving up on silent servers takes game time.
    EXPECT_TRUE(eventually([&] { return scene.frames(1, 0.01), CloudTime::IsReady(); }));
    scene.frames();
    EXPECT_EQ(preferences().getInt("ntpTimeOffset"), 3600);
    // At least 3600, because the frames played while waiting have moved the time on.
    EXPECT_GE(secondsFrom(noon), 3600);
}

TEST_F(CloudTimeTest, GoesOnToTheNextServer) {
    FakeTimeServer right(noon + 1h);
    CloudTime::Bootstrap({right.name(), "127.0.0.1:9", "127.0.0.1:9"}, "");
    EXPECT_TRUE(eventually([&] { return scene.frames(1, 0.01), CloudTime::IsReady(); }));
}

TEST_F(CloudTimeTest, TestersMoveItWhereTheQAPanelIsShown) {
    // The shift is stored at once but has no effect until the panel is enabled. 90,000 seconds are
    // 25 hours, hence one day and one hour in the text.
    CloudTime::incrementDebugTime(90'000);
    EXPECT_EQ(secondsFrom(noon), 0);
    EnvironmentController::addEnvironmentValueForKey("YES", "showQAPanel");
    EXPECT_EQ(secondsFrom(noon), 90'000);
    EXPECT_EQ(CloudTime::getOffsetTimeString(), "001 Days, 01 Hours");
    CloudTime::resetDebugTime();
    EXPECT_EQ(secondsFrom(noon), 0);
}

}  // namespace
}  // namespace game
