/*
 * Runs the Android helpers first without a system behind them and then against a recorded one that
 * lists its calls. A second test follows a component that deletes others when it is enabled.
 */
#include "foundation/device/AndroidUtils.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "engine/data/DataFolder.h"
#include "engine/services/RecordedServices.h"
#include "foundation/DeleteComponentOnEnable.h"
#include "foundation/debug/SetZDebug.h"

namespace game {
namespace {

TEST(AndroidUtils, AsksTheSystemAndDoesWithoutIt) {
    TestScene scene;
    ZDebug::SetLogLevel(LogLevel::All);
    EXPECT_EQ(AndroidUtils::GetInternalDataPath(), engine::dataFolder());
    EXPECT_FALSE(AndroidUtils::HasWritePermission());
    AndroidUtils::StartAndroidSettings();
    EXPECT_TRUE(scene.log.empty());
    // Of the calls without a system, this one logs its failure, the settings call stays silent and
    // asking for the SDK throws.
    AndroidUtils::RequestWritePermission();
    EXPECT_THAT(scene.log, testing::ElementsAre("Failed to request"));
    EXPECT_ANY_THROW(AndroidUtils::GetRunningSDK());

    // From here on a recorded system answers, and its list shows which requests reached it.
    auto& android = engine::record<engine::RecordedAndroid>(engine::Outside::current().android);
    android.folder = "/data/user/0/game/files";
    AndroidUtils::RequestWritePermission();
    AndroidUtils::StartAndroidSettings();
    EXPECT_EQ(AndroidUtils::GetInternalDataPath(), "/data/user/0/game/files");
    EXPECT_THAT(android.calls,
                testing::ElementsAre("askPermission android.permission.WRITE_EXTERNAL_STORAGE", "showProgramSettings"));
}

TEST(DeleteComponentOnEnable, WaitsForTheEndOfTheFrameUnlessToldNotTo) {
    for (const bool now : {false, true}) {
        TestScene scene;
        const Ref<SetZDebug> victim = scene.add<SetZDebug>();
        auto* remover = scene.add<DeleteComponentOnEnable>({{"imediate", now}});
        // The list is filled after the component was added, so it is switched off and on again to
        // act on it. The null entry must do no harm.
        remover->theComponents = {victim, nullptr};
        remover->setEnabled(false);
        remover->setEnabled(true);
        // The reference turns null when the component is destroyed: at once if told so, otherwise
        // by the end of the frame.
        EXPECT_EQ(victim == nullptr, now);
        scene.frames();
        EXPECT_EQ(victim, nullptr);
    }
}

}  // namespace
}  // namespace game
