#pragma once
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/draw/Gl.h"

namespace engine {

/// Paints with the colour that the vertices give, times a picture where there is one.
inline constexpr char kPaintFragment[] = R"(
    in vec4 paint;
    in vec2 place;
    out vec4 result;
    #ifdef TEXTURED
    uniform sampler2D picture;
    void main() { result = paint * texture(picture, place); }
    #else
    void main() { result = paint; }
    #endif
    )";

/// A program for the graphics processor, compiled when it is first used.
class Shader {
public:
    /// `set` takes the place of a uniform in this list.
    Shader(std::string defines, const char* vertex, const char* fragment, std::vector<const char*> uniforms)
        : defines_(std::move(defines)), vertex_(vertex), fragment_(fragment), uniforms_(std::move(uniforms)) {}

    void use();
    void set(int uniform, const Matrix4& value) {
        glUniformMatrix4fv(places_[std::size_t(uniform)], 1, GL_TRUE, &value.m[0][0]);
    }
    void set(int uniform, const Vector4& value) { glUniform4fv(places_[std::size_t(uniform)], 1, &value.x); }

private:
    void compile();
    void attach(GLenum stage, const char* source);

    std::string defines_;
    const char *vertex_, *fragment_;
    std::vector<const char*> uniforms_;
    std::vector<GLint> places_;
    GLuint program_ = 0;
    unsigned context_ = 0;
};

}  // namespace engine
