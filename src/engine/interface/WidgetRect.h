#pragma once
#include <array>

#include "engine/core/Component.h"

namespace engine {

/// The rectangle of a widget. It hangs on two points of the rectangle above it, its anchors. Where they are one point it
/// keeps its size; where they are apart it grows with what is above.
///
/// Its object stands on the pivot. Moving the object by its local position moves the widget, too.
class WidgetRect : public Component {
public:
    Vector2 lowerAnchor{0.5f, 0.5f}, upperAnchor{0.5f, 0.5f};  // in fractions of the rectangle above
    Vector2 pivot{0.5f, 0.5f};                                 // in fractions of this one
    Vector2 position;   // of the pivot from its place between the anchors; in code see `anchoredPosition`
    Vector2 extraSize;  // beyond the distance of the anchors: the whole size where they are one point
    bool clips = false;  // nothing below shows outside

    Vector2 size() const;
    float width() const { return size().x; }
    float height() const { return size().y; }
    /// The anchors stay.
    void setSize(Vector2 size);
    void setWidth(float width) { setSize({width, height()}); }
    void setHeight(float height) { setSize({width(), height}); }

    Vector2 anchoredPosition() const;
    void setAnchoredPosition(Vector2 position);

    /// From the anchors to the corners.
    Vector2 lowerOffset() const;
    Vector2 upperOffset() const;
    void setOffsets(Vector2 lower, Vector2 upper);

    /// In the object's own space, where the pivot is at 0.
    Rect rect() const;
    /// Lower left, upper left, upper right, lower right. On a canvas of the screen these are pixels.
    std::array<Vector3, 4> worldCorners() const;
    /// Grows whenever place or size have changed.
    std::uint32_t changes() const;

    /// The next one above.
    Ref<WidgetRect> above() const;
};

}  // namespace engine
