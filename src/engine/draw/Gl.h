#pragma once
#define GL_GLEXT_PROTOTYPES
#include <GL/gl.h>
#include <GL/glext.h>

#include <utility>

#include "engine/draw/GraphicsContext.h"

namespace engine {

// The order of bytes in which most drivers keep colours. In any other one they change each pixel on its way, and those
// without a graphics card leave their quick paths.
inline constexpr GLenum kPixelOrder = GL_BGRA, kPixelType = GL_UNSIGNED_INT_8_8_8_8_REV;
/// Eight bits a channel. Said so plainly, a driver without a card takes the other order; it has eight bits in any case.
inline GLint pixelFormat() { return GraphicsContext::processorDraws() ? GL_RGBA : GL_RGBA8; }

/// A thing in the driver's memory, made when it is first wanted and again in each new context.
template <auto& make, auto& free>
class GlThing {
public:
    GlThing() = default;
    GlThing(GlThing&& other) noexcept { *this = std::move(other); }
    GlThing& operator=(GlThing&& other) noexcept {
        std::swap(name_, other.name_), std::swap(context_, other.context_);
        return *this;
    }
    ~GlThing() { drop(); }

    /// Makes it if need be; true when it is new, so that its contents must be sent.
    bool renew() {
        if (exists()) return false;
        make(1, &name_);
        context_ = GraphicsContext::number();
        return true;
    }
    void drop() {
        if (exists()) free(1, &name_);
        context_ = 0;
    }
    bool exists() const { return context_ && context_ == GraphicsContext::number(); }
    operator GLuint() const { return name_; }

private:
    GLuint name_ = 0;
    unsigned context_ = 0;
};

using GlBuffer = GlThing<glGenBuffers, glDeleteBuffers>;
using GlTexture = GlThing<glGenTextures, glDeleteTextures>;
using GlVertexArray = GlThing<glGenVertexArrays, glDeleteVertexArrays>;
using GlFramebuffer = GlThing<glGenFramebuffers, glDeleteFramebuffers>;
using GlRenderbuffer = GlThing<glGenRenderbuffers, glDeleteRenderbuffers>;

}  // namespace engine
