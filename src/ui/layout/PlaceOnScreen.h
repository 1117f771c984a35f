#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// What a widget takes of the screen once its panel is in, in pixels, and with the corners of what is tilted.
Rect placeOnScreen(WidgetRect& widget);

}  // namespace game
