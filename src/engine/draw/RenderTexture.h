#pragma once
#include "engine/draw/RenderTarget.h"
#include "engine/draw/Texture.h"

namespace engine {

/// A picture that cameras draw into.
class RenderTexture : public Texture {
public:
    Vector2 size{256, 256};  // in pixels

    static RenderTexture& make(int width, int height);

    int width() const override { return int(size.x); }
    int height() const override { return int(size.y); }
    /// What has been drawn until now; clear where nothing was.
    Picture read() const;

    RenderTarget& surface() const;

private:
    void bindPixels() const override;

    mutable RenderTarget surface_;
};

}  // namespace engine
