/*
 * Switches a backdrop of the BackdropCam on and off with its panel. The first move in that finds a
 * camera takes a bit and looks the backdrop up by object name; later moves reuse both.
 */
#include "ui/display/OuterBackdropLink.h"

#include <string>
#include <utility>

#include "foundation/debug/ZDebug.h"
#include "world/sky/BackdropCam.h"

namespace game {

COMPONENT(OuterBackdropLink) {
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
}

void OuterBackdropLink::panelWillMoveIn() {
    const Ref<BackdropCam> camera = BackdropCam::theCamera();
    if (!camera) return;
    if (!std::exchange(initialized, true)) {
        // The links get 1, 2, 4 and so on; after the 32nd bit the doubling wraps to 0.
        flag = std::exchange(*nextFlag, *nextFlag * 2);
        camBackdrop = camera->GetCamBackdrop(object().name);
    }
    if (camBackdrop) {
        camBackdrop->setActive(true);
        *currBackdropsOn |= flag;
    }
    ZDebug::Log("curr backdrops on: ", *currBackdropsOn, ", my flag: ", flag);
}

void OuterBackdropLink::panelDidMoveOut() {
    // Until then there is neither a bit nor a backdrop to take back.
    if (!initialized) return;
    *currBackdropsOn &= ~flag;
    if (camBackdrop) camBackdrop->setActive(false);
    ZDebug::Log("curr backdrops on: ", *currBackdropsOn, "; last: , my flag: ", flag);
}

}  // namespace game
