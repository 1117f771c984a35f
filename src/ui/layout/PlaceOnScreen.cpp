/*
 * Works out the upright box around a widget's corners, then moves it by the way its panel still
 * has to go.
 */
#include "ui/layout/PlaceOnScreen.h"

#include "engine/interface/Image.h"
#include "ui/panels/PanelMover.h"

namespace game {

Rect placeOnScreen(WidgetRect& widget) {
    widget.worldCorners();  // settles it and all above
    const Ref<Image> image = widget.object().component<Image>();
    // With an Image, only the part that the picture fills counts.
    const Rect own = image ? image->placeIn(widget.rect()) : widget.rect();
    // Starts as a single point; the other three corners widen it.
    Bounds place{widget.object().toWorld({own.x, own.y, 0}), {}};
    for (const Vector3 corner : {Vector3{own.x, own.top()}, {own.right(), own.top()}, {own.right(), own.y}})
        place.include(widget.object().toWorld(corner));
    const Ref<PanelMover> panel = widget.object().componentAbove<PanelMover>();
    // showPosition is relative to the panel's parent, so it is converted before the present
    // position is subtracted.
    if (panel && panel->object().parent())
        place.center += panel->object().parent()->toWorld(panel->showPosition) - panel->object().position();
    return {place.min().x, place.min().y, place.size().x, place.size().y};
}

}  // namespace game
