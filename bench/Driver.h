#pragma once
// Included in one source of a bench, this lets it switch the graphics driver's work off.
#include <dlfcn.h>
#include <time.h>

#include "engine/draw/Gl.h"

namespace {
bool driverWorks = true;

template <class Function>
Function* inDriver(const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

/// Of this thread, in milliseconds.
double processorTime() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}
}  // namespace

// These functions stand before those of the driver, so that its share can be left out.
#define DRIVER_CALL(name, parameters, arguments)                     \
    extern "C" void name parameters {                                \
        static const auto driver = inDriver<void parameters>(#name); \
        if (driverWorks) driver arguments;                           \
    }
DRIVER_CALL(glDrawElements, (GLenum mode, GLsizei count, GLenum type, const void* indices),
            (mode, count, type, indices))
DRIVER_CALL(glDrawElementsInstanced, (GLenum mode, GLsizei count, GLenum type, const void* indices, GLsizei copies),
            (mode, count, type, indices, copies))
DRIVER_CALL(glBufferData, (GLenum target, GLsizeiptr size, const void* data, GLenum usage), (target, size, data, usage))
DRIVER_CALL(glClear, (GLbitfield mask), (mask))
DRIVER_CALL(glBlitFramebuffer,
            (GLint a, GLint b, GLint c, GLint d, GLint e, GLint f, GLint g, GLint h, GLbitfield mask, GLenum filter),
            (a, b, c, d, e, f, g, h, mask, filter))
