#pragma once
#include <cstdint>

#include "engine/core/Component.h"

namespace engine {

class Painter;
class Texture;
class WidgetRect;

/// Where and how a widget is painted, and the means to do it.
struct WidgetPaint {
    Painter& painter;
    Matrix4 toPainter;    // from the widget's own space to the painter's places
    Rect rect;            // of the widget, in its own space
    Color color;          // its own with all that is above it
    float pixelsPerUnit;  // how large a unit shows; 0 where the painter's places are pixels

    /// How many pixels a part of the widget takes, or nearly so.
    float sizeOf(const Rect& place) const;
    /// A part of the widget with a part of a picture; without one it is plain.
    void rectangle(const Texture* texture, const Rect& place, const Rect& uv = {0, 0, 1, 1}) const;
};

/// Base of all that is seen of a widget. It fills the rectangle of its object.
class Graphic : public Component {
public:
    Color color = Color::white;
    bool catchesPointer = true;  // without it pointers go through to what is behind

    /// Made when there is none.
    WidgetRect& rect() const;
    void setAlpha(float alpha) { color.a = alpha; }

    /// Its state as a part of a button and the like, times its own colour.
    Color tint = Color::white;

    virtual void paint(const WidgetPaint& paint) = 0;

    void created() override { rect(); }
};

}  // namespace engine
