#pragma once
#include "toolkit/io/net/Logging.h"

namespace Tessera {

/// For code whose messages are to reach the `Logging` of the scene.
struct QZDebug {
    using Context = Logging::Context;

    static void Trace(std::string_view text, Context about = nullptr) { Logging::Log(text, about); }
    static void TraceAssert(bool condition, std::string_view text, Context about = nullptr) {
        if (!condition) Logging::Log("Assertion failed: " + std::string(text), about);
    }
    static void Log(std::string_view text, Context about = nullptr) { Logging::Log(text, about); }
    static void LogWarning(std::string_view text, Context about = nullptr) { Logging::LogWarning(text, about); }
    static void LogError(std::string_view text, Context about = nullptr) { Logging::LogError(text, about); }

    // A running game is never halted: these two are places for a debugger's breakpoint.
    static void Pause() {}
    static void Assert(bool, std::string_view, Context = nullptr) {}
};

}  // namespace Tessera
