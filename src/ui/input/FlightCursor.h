#pragma once
#include "foundation/SingletonNode.h"

namespace engine {
class Image;
class WidgetRect;
}  // namespace engine

namespace game {

struct EdgePadding {
    float left = 0, right = 0, top = 0, bottom = 0;
};

/// Takes the place of the system's pointer in flight, and fades while the plane fires. Only desktop builds have it. It
/// hangs on the lower left corner of the canvas.
class FlightCursor : public SingletonNode<FlightCursor> {
public:
    static inline PerRun<bool> useForMousePos;  // it goes by the mouse's motion, and the plane goes by it
    static constexpr Color clearWhite{1, 1, 1, 0};

    Ref<Image> image;
    float fadeTime = 0.2f;  // seconds
    EdgePadding edgePadding;

    Vector2 positionAsScreenPoint() const;
    Vector2 positionAsViewportPoint() const;

    void bootstrap();
    void update() override;

private:
    void fadeIn() { fade(true); }
    void fadeOut() { fade(false); }
    void fade(bool in);
    void refreshCursorMode() { modeIsDue_ = true; }
    void applyCursorMode();
    void followMouse();

    bool initialised = false, visible = true, cursorWasInScreen = false;
    bool wasFlying_ = false;
    bool modeIsDue_ = false;  // not at once: those who set what it depends on hear the same news
    Ref<WidgetRect> rtf, rootCanvas;
    RoutineHandle fading_;
};

}  // namespace game
