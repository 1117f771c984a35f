/*
 * Computes a rectangle from anchors, which are fractions of the parent's rectangle, plus an extra
 * size and a position. Sizes are worked out on demand up the chain of parents. Positions live
 * twice, here and in the object's local position, and settle brings the two into line, so what
 * depends on places has to settle first.
 */
#include "engine/interface/WidgetRect.h"

#include "engine/interface/Canvas.h"

namespace engine {

COMPONENT(WidgetRect) {
    FIELD(lowerAnchor);
    FIELD(upperAnchor);
    FIELD(pivot);
    FIELD(position);
    FIELD(extraSize);
    FIELD(clips);
}

namespace {
Vector2 scaled(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
}  // namespace

WidgetRect* WidgetRect::above() const {
    SceneObject* parent = object().parent();
    WidgetRect* known = static_cast<WidgetRect*>(above_.object());
    // The remembered rectangle holds while the parent is the same and the rectangle still exists.
    // A parent without one is asked each time.
    if (parent == parent_ && known) return known;
    parent_ = parent;
    known = parent ? parent->component<WidgetRect>().get() : nullptr;
    above_ = AnyRef(known);
    return known;
}

// Anchors 0 and 1 in a parent 200 wide with an extra size of -20 give 180. Equal anchors do not
// depend on the parent.
Vector2 WidgetRect::size() const {
    const Vector2 stretch = upperAnchor - lowerAnchor;
    if (stretch == Vector2()) return extraSize;
    const WidgetRect* rect = above();
    return rect ? extraSize + scaled(stretch, rect->size()) : extraSize;
}

// Changes the extra part alone: from 180 to 100 the extra size goes from -20 to -100, and the
// anchors stay.
void WidgetRect::setSize(Vector2 size) { extraSize = extraSize + size - this->size(); }

/// Where the pivot stands in the parent's space while `position` is 0.
Vector2 WidgetRect::anchorPoint() const {
    const WidgetRect* rect = above();
    if (!rect) return {};
    // With both anchors at 1 in a parent 200 wide whose pivot is 0.5, this is 100, its right edge.
    return scaled(lowerAnchor + scaled(upperAnchor - lowerAnchor, pivot) - rect->pivot, rect->size());
}

void WidgetRect::settle() {
    const Vector3 local = object().localPosition();
    const Vector2 anchor = anchorPoint();
    // A local place other than the last settled one means that someone moved the object directly,
    // and that wins over `position`. Before the first settling, any place but zero counts as such
    // a move.
    const bool wasMoved = isSettled_ ? local != settledPlace_ : local.x != 0 || local.y != 0;
    if (wasMoved) {
        position = Vector2{local.x, local.y} - anchor;
    } else if (!isSettled_ || anchor != settledAnchor_ || position != settledPosition_) {
        object().setLocalPosition({anchor.x + position.x, anchor.y + position.y, local.z});
    }
    settledPlace_ = object().localPosition();
    settledPosition_ = position, settledAnchor_ = anchor;
    isSettled_ = true;
}

Vector2 WidgetRect::anchoredPosition() {
    settle();
    return position;
}

void WidgetRect::setAnchoredPosition(Vector2 place) {
    // Takes in a direct move that is still pending. Otherwise the second settling would find it
    // and overwrite the new position.
    settle();
    position = place;
    settle();
}

// Distance of the lower corner from the lower anchor; the stretched part cancels out. An extra
// size of -20 with pivot 0.5 and position 0 gives 10, and -10 for the upper one.
Vector2 WidgetRect::lowerOffset() { return anchoredPosition() - scaled(extraSize, pivot); }
Vector2 WidgetRect::upperOffset() { return lowerOffset() + extraSize; }

void WidgetRect::setOffsets(Vector2 lower, Vector2 upper) {
    extraSize = upper - lower;
    setAnchoredPosition(lower + scaled(extraSize, pivot));
}

Rect WidgetRect::rect() const {
    const Vector2 size = this->size();
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

// Takes a rectangle measured from the parent's lower left corner. For x 20 and width 50 in a
// parent 200 wide, with all pivots and anchors at 0.5, the position is 20 + 25 - 100 - 0 = -55.
void WidgetRect::place(const Rect& place) {
    setSize({place.width, place.height});
    const WidgetRect* rect = above();
    const Vector2 corner = rect ? scaled(rect->pivot, rect->size()) : Vector2();
    setAnchoredPosition(Vector2{place.x, place.y} + scaled(pivot, {place.width, place.height}) - corner -
                        anchorPoint());
}

std::array<Vector3, 4> WidgetRect::worldCorners() {
    // Parents settle before children, as the world matrix depends on the places of all above. The
    // lambda gets itself as an argument, since it cannot name itself.
    const auto settleFromTop = [](WidgetRect& rect, const auto& again) -> void {
        if (WidgetRect* above = rect.above()) again(*above, again);
        rect.settle();
    };
    settleFromTop(*this, settleFromTop);
    const Rect own = rect();
    const Matrix4 toWorld = object().toWorld();
    return {toWorld.point({own.x, own.y, 0}), toWorld.point({own.x, own.top(), 0}),
            toWorld.point({own.right(), own.top(), 0}), toWorld.point({own.right(), own.y, 0})};
}

Vector2 WidgetRect::pointAt(Vector2 pixel) {
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    // Without a canvas, pixels are taken as world units.
    return pointOn(canvas ? canvas->rayTo(pixel) : Ray{{pixel.x, pixel.y, -1}, Vector3::forward});
}

Vector2 WidgetRect::pointOn(const Ray& ray) const {
    const Vector3 start = object().toLocal(ray.origin), way = object().toLocal(ray.at(1)) - start;
    // Follows the ray to the plane z = 0 of this object: from z -4 with a step of 2 it goes two
    // steps on. A ray parallel to the plane gives its start.
    const Vector3 met = start - way * (way.z == 0 ? 0 : start.z / way.z);
    return {met.x, met.y};
}

std::uint32_t WidgetRect::changes() {
    settle();
    // A stretched size follows the parent without any call here, so it is compared anew each time.
    if (const Vector2 now = size(); now != lastSize_) lastSize_ = now, ++sizes_;
    return object().moves() + sizes_;
}

}  // namespace engine
