#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks the panels that advertise things to buy at exhibitions.
class MerchAdPanel : public Component {};

}  // namespace game
