#pragma once
#include "engine/draw/Gl.h"
#include "engine/draw/Picture.h"

namespace engine {

/// What is drawn on: colours and depths in the driver's memory, with several samples a pixel where edges shall be
/// smooth.
class RenderTarget {
public:
    /// Keeps what it has when nothing changes; else it is empty afterwards.
    void shape(int width, int height, int samples);
    int width() const { return width_; }
    int height() const { return height_; }
    /// As many as were asked for. Where the card has no room for them it is drawn with fewer.
    int samples() const { return samples_; }

    void bind();
    /// Makes one picture of the samples, ready to be read, shown, or painted over.
    void resolve();
    /// It has no depths: flat things go on it, and drivers without a graphics card are quicker there.
    void bindResolved() { glBindFramebuffer(GL_FRAMEBUFFER, resolved_); }
    const GlTexture& texture() const { return texture_; }
    /// The resolved picture.
    Picture read();
    /// Copies it to a window of that size, smoothly if it is another one.
    void show(int width, int height) const;

private:
    void build();
    bool attach();
    int width_ = 0, height_ = 0, samples_ = 0, given_ = 0;
    GlFramebuffer drawn_, resolved_;
    GlRenderbuffer samplesColor_, depth_;
    GlTexture texture_;
};

}  // namespace engine
