#pragma once
#include <chrono>
#include <functional>

#include "engine/interface/Label.h"

namespace game {

/// Writes what is left of a wait into a label, as "03:20:00", until it is over.
Routine countDown(Ref<Label> label, std::chrono::seconds wait, std::function<void()> over = {});

}  // namespace game
