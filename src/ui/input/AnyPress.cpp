/*
 * Joins touches, keys and the active controller into one answer. Only touches that began count, so
 * a resting finger does not answer again.
 */
#include "ui/input/AnyPress.h"

#include <algorithm>

#include "engine/input/Input.h"

namespace game {

bool anythingWasPressed() {
    const auto began = [](const Touch& touch) { return touch.phase == TouchPhase::began; };
    return std::ranges::any_of(Input::touches(), began) || Input::anyKeyWasPressed() ||
           (Input::activeController() && Input::activeController()->anyWasPressed());
}

}  // namespace game
