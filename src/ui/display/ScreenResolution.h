#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// The size of the interface in its own units; that of the screen where the scene names no interface.
class ScreenResolution : public Component {
public:
    Ref<WidgetRect> rootUIRect;

    static int pixelWidth() { return int(size().x); }
    static int pixelHeight() { return int(size().y); }

private:
    static Vector2 size();
};

}  // namespace game
