/*
 * Projects the followed object's position onto the screen each frame and moves there, if camera
 * and target are both set.
 */
#include "ui/layout/UIWorldTtransformFollower.h"

namespace game {

COMPONENT(UIWorldTtransformFollower) {
    FIELD(theCamera);
    FIELD(transformToFollow);
    FIELD(offset);
}

void UIWorldTtransformFollower::update() {
    if (theCamera && transformToFollow)
        object().setPosition(theCamera->worldToScreen(transformToFollow->position()) + offset);
}

}  // namespace game
