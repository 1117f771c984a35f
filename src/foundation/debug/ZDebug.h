#pragma once
#include <string>
#include <string_view>

#include "engine/core/Maths.h"
#include "engine/core/PerRun.h"
#include "engine/data/Enum.h"

namespace engine {
class SceneObject;
}

namespace game {

ENUM(LogLevel, All, WarningAndAbove, ErrorOnly, None);
/// `Timestamped` puts the seconds since the scene was loaded in front.
ENUM(LogFormat, Standard, Timestamped);

/// How the log writes a flag.
inline std::string trueOrFalse(bool flag) { return flag ? "True" : "False"; }

/// The game's log. It is silent until a level is set, and a silent call does no work.
class ZDebug {
public:
    using Context = const engine::SceneObject*;

    static void SetLogLevel(LogLevel value) { level = value; }
    static void SetLogFormat(LogFormat value) { format = value; }

    static void Log(std::string_view message, Context about = nullptr) {
        if (shows(LogLevel::All)) EngineLog(message, about);
    }
    static void LogWarning(std::string_view message, Context about = nullptr) {
        if (shows(LogLevel::WarningAndAbove)) EngineLogWarning(message, about);
    }
    static void LogError(std::string_view message, Context about = nullptr) {
        if (shows(LogLevel::ErrorOnly)) EngineLogError(message, about);
    }

    /// `color` is six hexadecimal digits.
    static void LogColor(std::string_view color, std::string_view message, Context about = nullptr) {
        if (shows(LogLevel::All)) EngineLogColorString(color, message, about);
    }
    static void LogColor(const engine::Color& color, std::string_view message, Context about = nullptr) {
        if (shows(LogLevel::All)) EngineLogColorColor(color, message, about);
    }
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
    static bool shows(LogLevel least) { return unsigned(*level) <= unsigned(least); }
    static std::string timeStr();
    static void EngineLog(std::string_view message, Context about);
    static void EngineLogWarning(std::string_view message, Context about);
    static void EngineLogError(std::string_view message, Context about);
    static void EngineLogColorString(std::string_view color, std::string_view message, Context about);
    static void EngineLogColorColor(const engine::Color& color, std::string_view message, Context about);

    static inline engine::PerRun<LogLevel> level{LogLevel::None};
    static inline engine::PerRun<LogFormat> format{LogFormat::Standard};
};

}  // namespace game
