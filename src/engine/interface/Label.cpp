/*
 * Lays out and paints a text and tells other widgets how much room it would take. There are two
 * separate paths: lay() keeps painted_ up to date for lines() and paint(), while measured()
 * answers the preferred sizes from its own small store. Both build their TextStyle with style()
 * and compare it with the one used last, so a changed field takes effect at the next call without
 * anyone having to report it.
 */
#include "engine/interface/Label.h"

#include <cmath>

#include "engine/interface/WidgetRect.h"

namespace engine {

COMPONENT(Label) {
    BASE(Graphic);
    FIELD(text);
    FIELD(font);
    FIELD(fontSize);
    FIELD(anchor);
    FIELD(lineSpacing);
    FIELD(bold);
    FIELD(italic);
    FIELD(outlineWidth);
    FIELD(outlineColor);
    FIELD(wraps);
    FIELD(hasTags);
    FIELD(bestFit);
    FIELD(leastSize);
    FIELD(greatestSize);
    MESSAGE(setText);
}

TextStyle Label::style() const {
    TextStyle style;
    style.font = font ? font.get() : &Font::standard();
    style.size = fontSize;
    style.lineSpacing = lineSpacing;
    style.anchor = anchor;
    style.bold = bold, style.italic = italic;
    style.wraps = wraps;
    style.hasTags = hasTags;
    style.bestFit = bestFit;
    style.leastSize = leastSize, style.greatestSize = greatestSize;
    return style;
}

void Label::lay() {
    const TextStyle now = style();
    const Vector2 size = rect().size();
    // Setting lines again is the costly part, so it's done only when text, style or size differ
    // from last time. Anything new that affects the layout has to be in this comparison.
    if (size == laidSize_ && now == laidStyle_ && text == laidText_) return;
    painted_.layout.lay(text, now, size);
    painted_.changed();
    laidText_ = text, laidStyle_ = now, laidSize_ = size;
}

const std::vector<TextLayout::Line>& Label::lines() {
    lay();
    return painted_.layout.lines();
}

Vector2 Label::measured(float width, bool wraps) {
    static TextLayout layout;
    TextStyle now = style();
    now.wraps = wraps;
    // With best fit the letter size would depend on the room, and here the room is what is being
    // asked for.
    now.bestFit = false;
    // One entry for each value of `wraps`, so a wrapping label asked for width and height in turn
    // keeps both answers.
    Measure& known = measures_[wraps];
    if (known.width != width || known.style != now || known.text != text) {
        layout.lay(text, now, {width, 0});
        known.text = text, known.style = now, known.width = width, known.result = layout.extent();
    }
    return known.result;
}

float Label::preferredWidth() { return std::ceil(measured(0, false).x); }
// Rounded up, so that a rectangle of this size isn't a fraction too small.
float Label::preferredHeight() { return std::ceil(measured(rect().width(), wraps).y); }

void Label::paint(const WidgetPaint& paint) {
    lay();
    Matrix4 room = paint.toPainter;  // from the corner of the rectangle instead of the pivot
    const Vector3 corner = room.point({paint.rect.x, paint.rect.y, 0});
    room.m[0][3] = corner.x, room.m[1][3] = corner.y, room.m[2][3] = corner.z;
    painted_.letterPixelsPerUnit = letterPixelsPerUnit();
    painted_.outlineWidth = outlineWidth;
    painted_.outlineColor = outlineColor;
    painted_.paint(paint.painter, room, paint.color, paint.pixelsPerUnit);
}

}  // namespace engine
