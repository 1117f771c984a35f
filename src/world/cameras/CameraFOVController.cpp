/*
 * Measures the view once at start. Then, on landscape screens with a debug setting on, it gives
 * the camera the wide field of view, moves it to where the fit says, and tells observers.
 */
#include "world/cameras/CameraFOVController.h"

#include "devtools/debug/DebugSettings.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(CameraFOVController) {
    FIELD(cam);
    FIELD(desktopFOV);
    FIELD(planeHeight);
    FIELD(continuousUpdate);
}

void CameraFOVController::start() {
    if (!cam) cam = object().component<Camera>();
    if (!cam) return;
    fit_.measure(*cam, planeHeight);
    UpdateFOV();
}

void CameraFOVController::update() {
    if (continuousUpdate) UpdateFOV();
}

void CameraFOVController::UpdateFOV() {
    if (!cam || lastFOV == desktopFOV || Screen::width() <= Screen::height() ||
        !DebugSettings::fullWidescreenSafeCheck())
        return;
    // Stored before the fit is tried, so a value that yields no position is not tried again on
    // every frame.
    lastFOV = desktopFOV;
    if (const auto position = fit_.positionFor(desktopFOV)) {
        cam->fieldOfView = desktopFOV;
        cam->object().setPosition(*position);
    }
    post("CameraPositionWasChanged");
}

}  // namespace game
