#pragma once
#include "engine/core/Component.h"

namespace engine {

class Canvas;
class Painter;
class WidgetRect;

/// Where and how a widget is painted.
struct WidgetPaint {
    Painter& painter;
    Matrix4 place;        // from the widget's own space to the painter's
    float pixelsPerUnit;  // how large a unit shows; 0 where the painter's places are pixels
    float alpha;          // of the groups above
};

/// Base of all that is seen of a widget. It fills the rectangle of its object.
class Graphic : public Component {
public:
    Color color = Color::white;
    bool catchesPointer = true;  // without it pointers go through to what is behind

    WidgetRect& rect() const;
    void setAlpha(float alpha) { color.a = alpha; }

    virtual void paint(const WidgetPaint& paint) = 0;
};

}  // namespace engine
