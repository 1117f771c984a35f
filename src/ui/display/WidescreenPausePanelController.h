#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks the panels of the pause, which on a wide screen have a backdrop of their own.
class WidescreenPausePanelController : public Component {};

}  // namespace game
