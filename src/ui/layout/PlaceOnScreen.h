#pragma once
#include "engine/core/Maths.h"

namespace engine {
class WidgetRect;
}

namespace game {

/// What a widget takes of the screen once its panel is in, in pixels, and with the corners of what is tilted.
Rect placeOnScreen(WidgetRect& widget);

}  // namespace game
