#pragma once
#include "engine/draw/RenderTarget.h"
#include "engine/draw/Texture.h"

namespace engine {

/// A picture that cameras draw into.
class RenderTexture : public Texture {
public:
    RenderTexture() : RenderTexture(256, 256) {}
    RenderTexture(int width, int height);

    int width() const override { return width_; }
    int height() const override { return height_; }
    void resize(int width, int height);

    /// What has been drawn until now. Clear where there is no drawing.
    Picture read() const;
    void bind() const override;
    RenderTarget& surface() const { return surface_; }

private:
    int width_, height_;
    mutable RenderTarget surface_;
};

}  // namespace engine
