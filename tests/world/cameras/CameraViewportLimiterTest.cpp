/*
 * Checks which part of the window each kind of camera may draw to. For each row the platform, the
 * preference and the window are set, a frame lets the limiter react, and the two viewports are
 * read. Full cameras and interface cameras differ only when widescreen is chosen.
 */
#include "world/cameras/CameraViewportLimiter.h"

#include "TestScene.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "gameflow/GameController.h"

namespace game {
namespace {

TEST(CameraViewportLimiter, KeepsPicturesInShapeOnADesktop) {
    const Rect whole{0, 0, 1, 1};
    const struct {
        const char *name, *platform;
        int width, height, widescreen;
        // In shares of the window. 2400 by 1000 is 2.4 wide, and 1.778 / 2.4 leaves 0.7408 with
        // 0.1296 on either side. 1000 by 1500 is 0.667, half of the least allowed 1.3333, so a
        // band of half the height remains.
        Rect game, interface;
    } rows[] = {
        {"cockpit", "linux", 2400, 1000, 0, {0.1296f, 0, 0.7408f, 1}, {0.1296f, 0, 0.7408f, 1}},
        {"widescreen", "linux", 2400, 1000, 1, whole, {0.1296f, 0, 0.7408f, 1}},
        {"phone", "android", 2400, 1000, 0, whole, whole},
        {"tall", "linux", 1000, 1500, 0, {0, 0.25f, 1, 0.5f}, {0, 0.25f, 1, 0.5f}},
        {"fits", "linux", 1600, 1000, 0, whole, whole},
    };
    TestScene scene;
    scene.add<GameController>();
    auto &play = *scene.add<Camera>(), &interface = *scene.add<Camera>();
    auto* limiter = scene.add<CameraViewportLimiter>({{"minAspect", 1.3333f}, {"maxAspect", 1.778f}});
    limiter->fullCameras = {play};
    limiter->uiAreaCameras = {interface};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        platformFacts().set("platform", row.platform);
        preferences().setInt("fullWidescreenMode", row.widescreen);
        // One pixel less at first, so that the window changes its size in every row. The first
        // three rows share one size, and only platform or preference would differ between them.
        Screen::open(Screen::Kind::none, row.width - 1, row.height);
        scene.frames();
        Screen::open(Screen::Kind::none, row.width, row.height);
        scene.frames();
        const auto expectEqual = [](const Rect& a, const Rect& b) {
            EXPECT_NEAR(a.x, b.x, 0.001f);
            EXPECT_NEAR(a.y, b.y, 0.001f);
            EXPECT_NEAR(a.width, b.width, 0.001f);
            EXPECT_NEAR(a.height, b.height, 0.001f);
        };
        expectEqual(play.viewport, row.game);
        expectEqual(interface.viewport, row.interface);
    }
    Screen::open(Screen::Kind::none, 1280, 720);
}

}  // namespace
}  // namespace game
