#pragma once
#include "engine/draw/Screen.h"

namespace game::ScreenExtensions {

/// In pixels.
inline engine::Vector2 ScreenSize() { return engine::Screen::size(); }

}  // namespace game::ScreenExtensions
