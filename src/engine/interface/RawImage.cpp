#include "engine/interface/RawImage.h"

namespace engine {

COMPONENT(RawImage) {
    BASE(Graphic);
    FIELD(texture);
    FIELD(uv);
}

void RawImage::paint(const WidgetPaint& paint) { paint.rectangle(texture, paint.rect, uv); }

}  // namespace engine
