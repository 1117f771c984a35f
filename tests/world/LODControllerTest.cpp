/*
 * Checks how a device is graded and what follows from the grade. The graphics processor's name and
 * the device model lead to a quality level, bootstrap stores that level, and the quality of
 * explosions follows it unless the player has chosen. The last test asks only about the shape of
 * the screen. Names, model, preferences and screen are shared state that each test sets before it
 * asks.
 */
#include "world/LODController.h"

#include "TestScene.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"
#include "engine/services/Outside.h"

namespace game {
namespace {

using enum DeviceQualityLevel;

TEST(LODController, KnowsProcessorsByTheirNames) {
    const struct {
        const char* name;
        DeviceQualityLevel level;
        // Stands for a model that decides nothing. The last row names one that does: it gets Low,
        // although its processor is unknown.
        const char* model = "Phone";
    } rows[] = {
        {"Adreno (TM) 306", Low},
        {"Adreno (TM) 320", Low},
        {"Adreno (TM) 330", High},
        {"Adreno (TM) 305", Medium},
        {"Adreno (TM) 130", Low},
        {"Mali-G76", High},
        {"Mali-G52", Medium},
        {"Mali-T720", Medium},
        {"Mali-400 MP", Low},
        {"Mali-T830", Medium},
        {"Mali-T880", High},
        {"Mali-T628 MP6", High},
        {"PowerVR SGX 540", Low},
        {"PowerVR SGX 544MP2", Medium},
        {"PowerVR Rogue GE8320", High},
        {"NVIDIA Tegra 2", Medium},
        {"llvmpipe (LLVM 15.0.6, 256 bits)", High},
        {"", High},
        {"Unheard-of 1", Low, "Amazon KFOT"},
    };
    TestScene scene;
    const auto* device = scene.add<LODController>();
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // Set for every row, because getQualityLevel takes only the processor's name and finds the
        // model here.
        platformFacts().deviceModel = row.model;
        EXPECT_EQ(device->getQualityLevel(row.name), row.level);
    }
}

TEST(LODController, AWeakPhoneCanBeTriedOut) {
    TestScene scene;
    // Has to be there before bootstrap, which picks the quality.
    Outside::current().set("graphicsName", "Mali-400 MP");
    auto* device = scene.add<LODController>();
    device->object().send("bootstrap");
    EXPECT_EQ(device->quality, Low);
}

TEST(LODController, ThePlayersChoiceOfExplosionsStays) {
    TestScene scene;
    auto* device = scene.add<LODController>();
    device->quality = Medium;
    device->setExplosionQuality();
    EXPECT_EQ(device->explosionQuality, Medium);
    // From here on the stored choice wins, though the device's quality is still Medium.
    preferences().setInt("ExplosionQuality", int(Off));
    device->setExplosionQuality();
    EXPECT_EQ(device->explosionQuality, Off);
}

TEST(LODController, NarrowIsBelowHalfOrAboveTwiceAndABit) {
    const struct {
        // Width by height gives 0.45, exactly 0.5, 1.78 and 2.22. Exactly half is not yet narrow.
        int width, height;
        bool narrow;
    } rows[] = {{1080, 2400, true}, {1080, 2160, false}, {1280, 720, false}, {2400, 1080, true}};
    for (const auto& row : rows) {
        Screen::open(Screen::Kind::none, row.width, row.height);
        EXPECT_EQ(LODController::isNarrowPhone(), row.narrow) << row.width;
    }
    Screen::open(Screen::Kind::none, 1280, 720);
}

}  // namespace
}  // namespace game
