/*
 * Paints a part of a texture into the widget's rectangle and repeats the picture where that part
 * reaches beyond 0 to 1.
 */
#include "engine/interface/RawImage.h"

#include <algorithm>
#include <cmath>

namespace engine {

COMPONENT(RawImage) {
    BASE(Graphic);
    FIELD(texture);
    FIELD(uv);
}

/// Beyond its edges the picture begins again, as on a wall.
void RawImage::paint(const WidgetPaint& paint) {
    const bool isInside = uv.x >= 0 && uv.y >= 0 && uv.right() <= 1 && uv.top() <= 1;
    // Empty or negative parts go this way too, since the scale below divides by their size.
    if (isInside || uv.width <= 0 || uv.height <= 0) return paint.rectangle(texture, paint.rect, uv);
    const Vector2 scale{paint.rect.width / uv.width, paint.rect.height / uv.height};
    // One rectangle for each whole repeat that is touched. With uv.x 0.5 and width 1, column 0
    // shows 0.5 to 1 in the left half and column 1 shows 0 to 0.5 in the right half.
    for (float row = std::floor(uv.y); row < uv.top(); ++row)
        for (float column = std::floor(uv.x); column < uv.right(); ++column) {
            const float left = std::max(uv.x, column), width = std::min(uv.right(), column + 1) - left;
            const float low = std::max(uv.y, row), height = std::min(uv.top(), row + 1) - low;
            paint.rectangle(texture,
                            {paint.rect.x + (left - uv.x) * scale.x, paint.rect.y + (low - uv.y) * scale.y,
                             width * scale.x, height * scale.y},
                            {left - column, low - row, width, height});
        }
}

}  // namespace engine
