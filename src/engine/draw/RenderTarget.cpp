/*
 * Draws into one framebuffer, with several samples a pixel if there is room, and merges them into
 * a texture that a second framebuffer holds. Without samples both hold that same texture and there
 * is nothing to merge. `shape` settles the size and has `build` make the driver's objects once
 * there is a context. After that the order is bind, draw, resolve, and then read, show or use the
 * texture.
 */
#include "engine/draw/RenderTarget.h"

#include <algorithm>
#include <string>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/draw/Shader.h"

namespace engine {

namespace {

// Two triangles that fill the target, picked by vertex number alone. `place` doubles as texture
// coordinate; times 2 minus 1 it becomes clip space, so (0, 1) lands at (-1, 1), the upper left.
constexpr char kCopyVertex[] = R"(
    out vec2 place;
    const vec2 corners[6] = vec2[](vec2(0, 0), vec2(0, 1), vec2(1, 1), vec2(0, 0), vec2(1, 1), vec2(1, 0));
    void main() {
        place = corners[gl_VertexID];
        gl_Position = vec4(place * 2 - 1, 0, 1);
    })";
constexpr char kCopyFragment[] = R"(
    in vec2 place;
    out vec4 result;
    uniform sampler2D picture;
    void main() { result = texture(picture, place); }
    )";
Shader copyShader("", kCopyVertex, kCopyFragment, {});
GlVertexArray noCorners;  // the shader knows them

}  // namespace

void RenderTarget::shape(int width, int height, int samples) {
    // A side of 0 would make the framebuffer incomplete.
    width = std::max(width, 1), height = std::max(height, 1);
    // Limited before the comparison below: asking again for 8 where 4 is the most finds 4 stored
    // and rebuilds nothing. Without a context `drawn_` stays missing, so a later call with the
    // same numbers still builds.
    samples = std::min(samples, GraphicsContext::mostSamples());
    if (drawn_.exists() && width == width_ && height == height_ && samples == samples_) return;
    width_ = width, height_ = height, samples_ = samples;
    drawn_.drop(), resolved_.drop(), samplesColor_.drop(), depth_.drop(), texture_.drop();
    if (GraphicsContext::exists()) build();
}

void RenderTarget::build() {
    GLint boundBefore = 0;  // it may be wanted for the first time while another one is drawn on
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &boundBefore);
    texture_.renew();
    glBindTexture(GL_TEXTURE_2D, texture_);
    // Said first, else the driver makes room for smaller copies of it.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexImage2D(GL_TEXTURE_2D, 0, pixelFormat(), width_, height_, 0, kPixelOrder, kPixelType, nullptr);

    drawn_.renew();
    glBindFramebuffer(GL_FRAMEBUFFER, drawn_);
    // Tries fewer samples until the driver agrees: 8, 4, 2, then 0. `samples_` keeps the number
    // asked for, else the next `shape` would see a difference and throw the picture away.
    given_ = samples_;
    while (!attach() && given_) given_ = given_ > 2 ? given_ / 2 : 0;
    static PerRun<bool> wasTold;
    if (given_ < samples_ && !std::exchange(*wasTold, true))
        log::warning("The graphics card has no room for " + std::to_string(samples_) +
                     " samples a pixel, so edges are drawn with " + std::to_string(given_) + ".");
    resolved_.renew();
    glBindFramebuffer(GL_FRAMEBUFFER, resolved_);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_, 0);

    // New memory has undefined contents, so both start as transparent black. Depths are not
    // cleared here.
    for (const GLuint framebuffer : {GLuint(resolved_), GLuint(drawn_)}) {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    // Restores the target for drawing and makes it the one for reading too. Texture and
    // renderbuffer bindings stay changed.
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(boundBefore));
}

/// With as many samples as are given; false where the driver has no room for them.
bool RenderTarget::attach() {
    // Works on the bound framebuffer and needs the texture's memory to exist. Depth and colour get
    // the same number of samples, without which the framebuffer is not complete.
    depth_.renew();
    glBindRenderbuffer(GL_RENDERBUFFER, depth_);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, given_, GL_DEPTH_COMPONENT24, width_, height_);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth_);
    if (given_) {
        samplesColor_.renew();
        glBindRenderbuffer(GL_RENDERBUFFER, samplesColor_);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, given_, GL_RGBA8, width_, height_);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, samplesColor_);
    } else {
        // Lets go of what a failed try with samples left behind; the texture takes its place as
        // the colour attachment.
        samplesColor_.drop();
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_, 0);
    }
    return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
}

void RenderTarget::bind() { glBindFramebuffer(GL_FRAMEBUFFER, drawn_); }

void RenderTarget::resolve() {
    // If samples were merged, later drawing goes to `resolved_`; if not, bindings stay as they
    // were. Callers bind what they need next.
    if (!given_) return;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn_);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, resolved_);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void RenderTarget::show(int width, int height) const {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, width, height);
    // Each of these could hide or alter the rectangle. They are left off afterwards.
    for (const GLenum state : {GL_BLEND, GL_CULL_FACE, GL_DEPTH_TEST, GL_SCISSOR_TEST}) glDisable(state);
    glBindTexture(GL_TEXTURE_2D, texture_);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, width == width_ && height == height_ ? GL_NEAREST : GL_LINEAR);
    // Otherwise smooth scaling would mix in colours from the opposite edge.
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, GL_CLAMP_TO_EDGE);
    // Windows are upside down to their drivers. Those without a graphics card take a third of their time to turn a
    // copied framebuffer round, but draw it at once as a plain rectangle.
    copyShader.use();
    noCorners.renew();
    // Core profiles draw nothing without a bound vertex array, even if no attribute is read.
    glBindVertexArray(noCorners);
    glDrawArrays(GL_TRIANGLES, 0, 6);
}

// Shows only what `resolve` has merged. Before the driver's objects exist the picture is
// transparent.
Picture RenderTarget::read() {
    Picture picture(width_, height_);
    if (!drawn_.exists()) return picture;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, resolved_);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels().data());
    for (Pixel& pixel : picture.pixels())  // the driver's colours are multiplied with their alpha
        if (pixel.a && pixel.a != 255) {
            // Divides by alpha, with half of it added to round: 64 at alpha 128 gives (16320 + 64)
            // / 128 = 128. Glow can leave a colour above its alpha, hence the limit of 255. Alpha
            // 0 is skipped as a divisor.
            const auto plain = [&](int channel) {
                return std::uint8_t(std::min(255, (channel * 255 + pixel.a / 2) / pixel.a));
            };
            pixel = {plain(pixel.r), plain(pixel.g), plain(pixel.b), pixel.a};
        }
    return picture;
}

}  // namespace engine
