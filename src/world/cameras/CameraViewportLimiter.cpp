/*
 * Cuts the viewports of its cameras down to a part of the screen when the screen's shape leaves
 * the allowed range. It does so at start, when the screen's size changes and when a camera is
 * reported to have moved. The same pass hands the picture's left and right edges to the backdrop
 * and has the game set its cull positions anew.
 */
#include "world/cameras/CameraViewportLimiter.h"

#include <algorithm>

#include "devtools/debug/DebugSettings.h"
#include "engine/data/PlatformFacts.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "world/LODController.h"
#include "world/sky/BackdropCam.h"

namespace game {

COMPONENT(CameraViewportLimiter) {
    FIELD(fullCameras);
    FIELD(uiAreaCameras);
    FIELD(backdropCam);
    FIELD(minAspect);
    FIELD(maxAspect);
    FIELD(horizontalAlignment);
    FIELD(verticalAlignment);
}

void CameraViewportLimiter::start() {
    if (LODController::IsIPhoneX()) return;
    UpdateViewport();
    NotificationServer::instance().addObserver(&object(), "CameraPositionWasChanged", [this] {
        ZDebug::Log("Camera position changed; updating viewport...");
        UpdateViewport();
    });
}

void CameraViewportLimiter::update() {
    if (LODController::IsIPhoneX() || (lastWidth == Screen::width() && lastHeight == Screen::height())) return;
    ZDebug::Log("Screen size changed; updating viewport...");
    UpdateViewport();
}

void CameraViewportLimiter::UpdateViewport() {
    ZDebug::LogCarnation("CameraViewportLimiter.UpdateViewport()");
    lastWidth = Screen::width();
    lastHeight = Screen::height();
    const float screen = float(lastWidth) / float(std::max(lastHeight, 1));
    // The upper bound is raised to at least minAspect, since clamp needs its bounds in order.
    const float camera = std::clamp(screen, minAspect, std::max(minAspect, maxAspect));
    ZDebug::Log("screen aspect: ", screen);
    ZDebug::Log("cam aspect: ", camera);

    // At most one of the two falls below 1. With maxAspect 2.4, a screen of 3.2 gives width 0.75
    // and height 1; at alignment 0.5 the picture then starts at x = 0.125.
    const float width = std::min(camera / screen, 1.0f), height = std::min(screen / camera, 1.0f);
    const Rect whole{0, 0, 1, 1};
    const Rect limited{(1 - width) * horizontalAlignment, (1 - height) * verticalAlignment, width, height};
    const bool onlyInterface = DebugSettings::fullWidescreenSafeCheck();
    const bool limits = platformFacts().platform != Platform::ios && platformFacts().platform != Platform::android;
    // The debug setting frees these cameras from the limit, but not the interface cameras below.
    // On iOS and Android both kinds get the whole screen.
    for (const Ref<Camera>& each : fullCameras)
        if (each && each != *framedByOthers) each->viewport = limits && !onlyInterface ? limited : whole;
    for (const Ref<Camera>& each : uiAreaCameras)
        if (each && each != *framedByOthers) each->viewport = limits ? limited : whole;
    // These edges come from the limited rectangle even where the cameras were given the whole
    // screen.
    if (backdropCam) backdropCam->SetEdgePoints(limited.x, limited.x + width);
    if (const Ref<GameController> game = GameController::instance()) game->setCullPositions();
}

}  // namespace game
