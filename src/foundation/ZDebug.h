/*
 * Sends log messages through function pointers that can be switched while the program runs. Each
 * public call passes its arguments straight to one pointer, and SetLogLevel decides whether that
 * pointer leads to the engine log or to an empty function. The named colours are shorthands that
 * go through LogColor, so they share its pointer and its level. The pointers are static, so one
 * level holds for the whole program.
 */
#pragma once
#include <string>
#include <string_view>

#include "engine/core/Maths.h"

namespace engine {
// Declared only, since the log passes on pointers to it and never looks inside.
class SceneObject;
}

namespace game {

// From left to right less gets through. SetLogLevel tests for the first three by name, so any
// other value silences everything, as None does.
enum class LogLevel { All, WarningAndAbove, ErrorOnly, None };

/// The game's log. It is silent until a level is set, and a silent call does no work.
class ZDebug {
public:
    using Context = const engine::SceneObject*;

    // Sets all five pointers on each call, so nothing of the former level remains and it can be
    // called again at any time.
    static void SetLogLevel(LogLevel level);

    // Plain messages pass at All only. The caller builds the message before the call, even when
    // the pointer leads to an empty function.
    static void Log(std::string_view message, Context about = nullptr) { logDelegate(message, about); }
    static void LogWarning(std::string_view message, Context about = nullptr) { logWarningDelegate(message, about); }
    // Passes at every level but None.
    static void LogError(std::string_view message, Context about = nullptr) { logErrorDelegate(message, about); }

    /// `color` is six hexadecimal digits.
    static void LogColor(std::string_view color, std::string_view message, Context about = nullptr) {
        logColorStringDelegate(color, message, about);
    }
    // Takes a colour by channels, which are turned into six digits only when the level lets the
    // line through.
    static void LogColor(const engine::Color& color, std::string_view message, Context about = nullptr) {
        logColorColorDelegate(color, message, about);
    }
    // The colour is no severity: a red line is an info line and disappears at WarningAndAbove, so
    // use LogError for what must still show there.
    static void LogRed(std::string_view message, Context about = nullptr) { LogColor("ff4747", message, about); }
    static void LogDarkRed(std::string_view message, Context about = nullptr) { LogColor("8b0000", message, about); }
    static void LogOrange(std::string_view message, Context about = nullptr) { LogColor("ff7247", message, about); }
    static void LogYellow(std::string_view message, Context about = nullptr) { LogColor("ffff47", message, about); }
    static void LogGreen(std::string_view message, Context about = nullptr) { LogColor("46eb5d", message, about); }
    static void LogLtBlue(std::string_view message, Context about = nullptr) { LogColor("66feff", message, about); }
    static void LogBlue(std::string_view message, Context about = nullptr) { LogColor("0099c1", message, about); }
    static void LogCornflowerBlue(std::string_view message, Context about = nullptr) {
        LogColor("6195ed", message, about);
    }
    static void LogPurple(std::string_view message, Context about = nullptr) { LogColor("b366ff", message, about); }
    static void LogPink(std::string_view message, Context about = nullptr) { LogColor("ff80fb", message, about); }
    static void LogWhite(std::string_view message, Context about = nullptr) { LogColor("ffffff", message, about); }
    static void LogBlack(std::string_view message, Context about = nullptr) { LogColor("000000", message, about); }
    static void LogSeaFoam(std::string_view message, Context about = nullptr) { LogColor("00ff80", message, about); }
    static void LogSalmon(std::string_view message, Context about = nullptr) { LogColor("ff6666", message, about); }
    static void LogChatreuse(std::string_view message, Context about = nullptr) { LogColor("afff00", message, about); }
    static void LogCarnation(std::string_view message, Context about = nullptr) { LogColor("ff6fcf", message, about); }
    static void LogFern(std::string_view message, Context about = nullptr) { LogColor("408000", message, about); }

private:
    using LogDelegate = void (*)(std::string_view message, Context);
    using LogColorStringDelegate = void (*)(std::string_view color, std::string_view message, Context);
    using LogColorColorDelegate = void (*)(const engine::Color&, std::string_view message, Context);

    // Stand in for a silent log, so that the calls above need no test for null. Their signatures
    // must match the pointer types below.
    static void EmptyDelegate(std::string_view, Context) {}
    static void EmptyLogColorStringDelegate(std::string_view, std::string_view, Context) {}
    static void EmptyLogColorColorDelegate(const engine::Color&, std::string_view, Context) {}
    static void EngineLog(std::string_view message, Context about);
    static void EngineLogWarning(std::string_view message, Context about);
    static void EngineLogError(std::string_view message, Context about);
    static void EngineLogColorString(std::string_view color, std::string_view message, Context about);
    static void EngineLogColorColor(const engine::Color& color, std::string_view message, Context about);

    // Starting with the empty functions makes a call before the first SetLogLevel valid and
    // silent.
    static inline LogDelegate logDelegate = EmptyDelegate;
    static inline LogDelegate logWarningDelegate = EmptyDelegate;
    static inline LogDelegate logErrorDelegate = EmptyDelegate;
    static inline LogColorStringDelegate logColorStringDelegate = EmptyLogColorStringDelegate;
    static inline LogColorColorDelegate logColorColorDelegate = EmptyLogColorColorDelegate;
};

}  // namespace game
