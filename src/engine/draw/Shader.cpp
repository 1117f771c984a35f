/*
 * Builds a GLSL program from two sources at its first use() in a graphics context, and again once
 * the context's number has changed, since the names and places of one context mean nothing in
 * another. use() has to come before set(), which writes to the bound program at the places that
 * compile() looked up.
 */
#include "engine/draw/Shader.h"

#include <stdexcept>

namespace engine {

void Shader::use() {
    if (context_ != GraphicsContext::number()) compile();
    glUseProgram(program_);
}

void Shader::compile() {
    program_ = glCreateProgram();
    attach(GL_VERTEX_SHADER, vertex_);
    attach(GL_FRAGMENT_SHADER, fragment_);
    glLinkProgram(program_);
    GLint linked = 0;
    glGetProgramiv(program_, GL_LINK_STATUS, &linked);
    if (!linked) throw std::runtime_error("the graphics driver does not link a shader");
    places_.clear();
    for (const char* uniform : uniforms_) places_.push_back(glGetUniformLocation(program_, uniform));
    // Noted last: if a step above throws, the next use() tries again.
    context_ = GraphicsContext::number();
}

void Shader::attach(GLenum stage, const char* source) {
    const std::string start = "#version 330 core\n" + defines_;
    const char* parts[] = {start.c_str(), source};
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        char reason[1024] = "";
        glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
        throw std::runtime_error(std::string("the graphics driver refuses a shader: ") + reason);
    }
    glAttachShader(program_, shader);
    // This only marks it: the driver keeps the shader while the program holds it.
    glDeleteShader(shader);
}

}  // namespace engine
