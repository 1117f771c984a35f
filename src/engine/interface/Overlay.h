#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/World.h"
#include "engine/draw/text/PaintedText.h"

namespace engine {

/// Plain tools for developers, over everything else. Each call shows its thing in this frame only:
///
///     void update() override {
///         if (Overlay::button({20, 20, 200, 24}, "Reconnect")) connect();
///     }
///
/// Places are in pixels from the upper left corner of the screen, y downwards.
class Overlay : public System {
public:
    /// A dark box with a text in its middle.
    static void box(const Rect& place, std::string_view text, float fontSize = 14);
    static void label(const Rect& place, std::string_view text, float fontSize = 14);
    /// True in the frame in which it was clicked.
    static bool button(const Rect& place, std::string_view text, float fontSize = 14);
    /// Takes in what the player types after a click on it; true when that has changed the text.
    static bool textField(const Rect& place, std::string& text, float fontSize = 14);

    /// Whether a text field takes the keys now: they mean letters, and nothing else.
    static bool isTyping() { return current().typingIn_ != Rect(); }
    /// Whether a button or a text field of the last frame is there, in screen pixels from the lower left corner.
    static bool covers(Vector2 position);

    Overlay();
    void frameBegins() override;

private:
    struct Thing {
        Rect place;
        Color color;
        std::string text;
        TextStyle style;
        PaintedText painted;
    };
    static Overlay& current() { return World::current().get<Overlay>(); }
    void show(const Rect& place, const Color& color, std::string_view text, float fontSize, TextAnchor anchor);
    bool wasClicked(const Rect& place) const;
    void paint(Painter& painter);

    std::vector<Thing> things_;  // kept from frame to frame, most stay the same
    std::size_t count_ = 0;
    std::vector<Rect> controls_, lastControls_;
    Vector2 pointer_, pressedAt_;
    bool wasReleased_ = false;
    Rect typingIn_;
    bool typingIsShown_ = false;
};

/// Places for one thing below the other.
class OverlayColumn {
public:
    explicit OverlayColumn(const Rect& area, float rowHeight = 24) : next_{area.x, area.y, area.width, rowHeight} {}

    Rect next() {
        const Rect row = next_;
        next_.y += next_.height + 4;
        return row;
    }

private:
    Rect next_;
};

}  // namespace engine
