#pragma once

namespace game {

/// Whether a finger, the mouse, a key or a controller was pressed in this frame: enough to say "go on".
bool anythingWasPressed();

}  // namespace game
