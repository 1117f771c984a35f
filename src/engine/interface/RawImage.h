#pragma once
#include "engine/draw/Texture.h"
#include "engine/interface/Graphic.h"

namespace engine {

/// A part of any texture, also of one that a camera draws into.
class RawImage : public Graphic {
public:
    Ref<Texture> texture;
    Rect uv{0, 0, 1, 1};

    void paint(const WidgetPaint& paint) override;
};

}  // namespace engine
