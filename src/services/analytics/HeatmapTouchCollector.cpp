/*
 * Remembers the position of the first touch in lastSample, on every so many frames, and removes
 * its own object at the start if the setting is off.
 */
#include "services/analytics/HeatmapTouchCollector.h"

#include "config/EnvironmentController.h"
#include "engine/core/World.h"
#include "engine/input/Input.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(HeatmapTouchCollector) {
    FIELD(player);
    FIELD(heatmapInputCaptureRate);
    MESSAGE(bootstrap);
}

void HeatmapTouchCollector::bootstrap() {
    if (!EnvironmentController::boolForKey("heatmapAnalytics")) destroy(&object());
}

void HeatmapTouchCollector::update() {
    if (!Input::touches().empty()) collectInput(Input::touches().front().position);  // a held mouse button is one, too
}

void HeatmapTouchCollector::collectInput(Vector2 place) {
    // A rate of 3 samples the frames 0, 3, 6 and so on. The test for a positive rate comes first,
    // since a remainder by 0 is undefined.
    if (heatmapInputCaptureRate > 0 && Time::frame % heatmapInputCaptureRate == 0) lastSample = place;
}

}  // namespace game
