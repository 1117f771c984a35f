#pragma once
#include <string>

#include "engine/draw/models/Renderer.h"
#include "engine/draw/text/PaintedText.h"

namespace engine {

/// Text that stands in the world.
class Text3D : public Renderer {
public:
    std::string text;
    Ref<Font> font;  // none is the standard one
    float size = 1;  // height of a line, in the object's space
    Color color = Color::white;
    TextAnchor anchor = TextAnchor::middleCenter;

    /// Of the text as it is now.
    Bounds bounds() const override;
    float width() const { return bounds().size().x; }
    void paint(Painter& painter, const Camera& camera) override;

private:
    const TextLayout& layout() const;

    mutable PaintedText painted_;
    mutable std::string laidText_;
    mutable TextStyle laidStyle_;
};

}  // namespace engine
