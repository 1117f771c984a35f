/*
 * Makes and ends the one OpenGL context, either for an SDL window or through EGL without any
 * display. Both ways close the old context first and finish in opened, which gives the new one its
 * number and sets what every context needs. That number tells the driver's things elsewhere
 * whether they still exist, so it must be 0 whenever no context is usable.
 */
#include "engine/draw/GraphicsContext.h"

#define EGL_NO_X11  // its macros would reach other sources
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <SDL.h>

#include <stdexcept>

#include "engine/draw/Gl.h"

namespace engine {

namespace {

SDL_GLContext windowContext = nullptr;
EGLDisplay bareDisplay = EGL_NO_DISPLAY;
EGLContext bareContext = EGL_NO_CONTEXT;

/// The driver has threads of its own, which would still run while the program ends.
struct DriverEnd {
    // The context goes before the display that it belongs to.
    ~DriverEnd() {
        GraphicsContext::close();
        eglTerminate(bareDisplay);
        eglReleaseThread();
    }
};

// Closes first, so that a context made halfway does not stay behind.
[[noreturn]] void cannotDraw(const char* step) {
    GraphicsContext::close();
    throw std::runtime_error(std::string("drawing without a display is not possible here: ") + step);
}

}  // namespace

void GraphicsContext::open(SDL_Window* window) {
    close();
    if (window) windowContext = SDL_GL_CreateContext(window);
    // Also reached with a null window, as close has left windowContext empty.
    if (!windowContext)
        throw std::runtime_error(std::string("The game needs OpenGL 3.3, which this machine's graphics driver does not "
                                             "have (") +
                                 SDL_GetError() +
                                 "). A newer driver may have it. Until then the processor can draw: "
                                 "LIBGL_ALWAYS_SOFTWARE=1 ./play");
    opened();
}

void GraphicsContext::openWithoutDisplay() {
    close();
    // Started once and ended with the program: drivers lose memory each time.
    if (bareDisplay == EGL_NO_DISPLAY)
        bareDisplay = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    if (!eglInitialize(bareDisplay, nullptr, nullptr)) cannotDraw("no EGL display");
    static const DriverEnd atTheEnd;  // of the program, before what the driver has prepared for then
    eglBindAPI(EGL_OPENGL_API);
    const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_CONTEXT_MINOR_VERSION, 3, EGL_NONE};
    bareContext = eglCreateContext(bareDisplay, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, version);
    if (bareContext == EGL_NO_CONTEXT) cannotDraw("no OpenGL 3.3");
    if (!eglMakeCurrent(bareDisplay, EGL_NO_SURFACE, EGL_NO_SURFACE, bareContext)) cannotDraw("the context stays idle");
    opened();
}

void GraphicsContext::opened() {
    // Counts on and never back, so things made in an earlier context are known to be gone. It must
    // be set before deviceName, which gives an empty text while there is no context.
    number_ = ++opened_;
    processorDraws_ = deviceName().find("llvmpipe") != std::string::npos;
    // Rows are packed without gaps. With OpenGL's usual 4, a row of three single bytes would be
    // taken for four.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

void GraphicsContext::close() {
    number_ = 0;
    if (windowContext) SDL_GL_DeleteContext(std::exchange(windowContext, nullptr));
    if (bareContext == EGL_NO_CONTEXT) return;
    // A context that is still current would not really be destroyed until it is released.
    eglMakeCurrent(bareDisplay, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(bareDisplay, std::exchange(bareContext, EGL_NO_CONTEXT));
}

std::string GraphicsContext::deviceName() {
    return exists() ? reinterpret_cast<const char*>(glGetString(GL_RENDERER)) : "";
}

int GraphicsContext::mostSamples() {
    GLint most = 0;
    if (exists()) glGetIntegerv(GL_MAX_SAMPLES, &most);
    return most;
}

}  // namespace engine
