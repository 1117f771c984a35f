#pragma once
#include <array>

#include "engine/core/Component.h"

namespace engine {

/// The rectangle of a widget. It hangs on two points of the rectangle above it, its anchors. Where they are one point
/// it keeps its size; where they are apart it grows with what is above.
///
/// Its object stands on the pivot. Moving the object by its local position moves the widget, too.
class WidgetRect : public Component {
public:
    Vector2 lowerAnchor{0.5f, 0.5f}, upperAnchor{0.5f, 0.5f};  // in fractions of the rectangle above
    Vector2 pivot{0.5f, 0.5f};                                 // in fractions of this one
    Vector2 position;             // of the pivot from its place between the anchors; in code see `anchoredPosition`
    Vector2 extraSize{100, 100};  // beyond the distance of the anchors: the whole size where they are one point
    bool clips = false;           // nothing below shows outside

    Vector2 size() const;
    float width() const { return size().x; }
    float height() const { return size().y; }
    /// The anchors stay.
    void setSize(Vector2 size);
    void setWidth(float width) { setSize({width, height()}); }
    void setHeight(float height) { setSize({width(), height}); }

    Vector2 anchoredPosition();
    void setAnchoredPosition(Vector2 position);

    /// From the anchors to the corners.
    Vector2 lowerOffset();
    Vector2 upperOffset();
    void setOffsets(Vector2 lower, Vector2 upper);

    /// In the object's own space, where the pivot is at 0.
    Rect rect() const;
    /// In the rectangle above, from its lower left corner.
    void place(const Rect& place);
    /// Lower left, upper left, upper right, lower right. On a canvas of the screen these are pixels.
    std::array<Vector3, 4> worldCorners();
    /// Where a pointer at a place on the screen meets it, in the object's own space.
    Vector2 pointAt(Vector2 pixel);
    Vector2 pointOn(const Ray& ray) const;
    /// Grows whenever place or size have changed.
    std::uint32_t changes();

    /// The widget of the object above.
    WidgetRect* above() const;
    /// Brings the object to where the anchors want it, or, if someone has moved it, remembers its new place.
    void settle();

    void created() override { settle(); }

private:
    Vector2 anchorPoint() const;

    mutable AnyRef above_;
    mutable const SceneObject* parent_ = nullptr;
    bool isSettled_ = false;
    Vector3 settledPlace_;
    Vector2 settledPosition_, settledAnchor_, lastSize_;
    std::uint32_t sizes_ = 0;
};

}  // namespace engine
