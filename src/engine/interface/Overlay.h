#pragma once
#include <string>
#include <string_view>

#include "engine/core/World.h"

namespace engine {

/// Plain tools for developers, over everything else. Each call shows its thing in this frame only:
///
///     void update() override {
///         if (Overlay::button({20, 20, 200, 30}, "Reconnect")) connect();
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
    /// Changes the text when the player types in it; true in such a frame.
    static bool textField(const Rect& place, std::string& text, float fontSize = 14);
};

/// Places for one thing below the other.
class OverlayColumn {
public:
    explicit OverlayColumn(const Rect& area, float rowHeight = 24) : area_(area), rowHeight_(rowHeight) {}

    Rect next() {
        const Rect row{area_.x, y_ + area_.y, area_.width, rowHeight_};
        y_ += rowHeight_ + 4;
        return row;
    }

private:
    Rect area_;
    float rowHeight_, y_ = 0;
};

}  // namespace engine
