#pragma once

namespace game {

/// In this frame, with a finger, the mouse, a key or a controller: enough to say "go on".
bool anythingWasPressed();

}  // namespace game
