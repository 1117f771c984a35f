#pragma once
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/core/Maths.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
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

/// What a line is made of: texts, numbers, and the object that it is about.
struct LogPart {
    LogPart(std::string_view text) : text(text) {}
    LogPart(const std::string& text) : text(text) {}
    LogPart(const char* text) : text(text) {}
    LogPart(std::integral auto number) : own(std::to_string(number)), text(own) {}
    LogPart(std::floating_point auto number) : own(engine::toText(number)), text(own) {}
    LogPart(const engine::SceneObject* about) : about(about) {}
    LogPart(bool) = delete;  // a flag is written by `trueOrFalse`
    LogPart(char) = delete;
    LogPart(const LogPart&) = delete;

    std::string own;  // of a number
    std::string_view text;
    const engine::SceneObject* about = nullptr;
};

/// The game's log. It is silent until a level is set, and a silent call does no work: a line is given in parts, which
/// are put together only when somebody listens.
class ZDebug {
public:
    static void SetLogLevel(LogLevel value) { level = value; }
    static void SetLogFormat(LogFormat value) { format = value; }

    static void Log(const auto&... parts) {
        if (shows(LogLevel::All)) EngineLog({LogPart(parts)...});
    }
    static void LogWarning(const auto&... parts) {
        if (shows(LogLevel::WarningAndAbove)) EngineLogWarning({LogPart(parts)...});
    }
    static void LogError(const auto&... parts) {
        if (shows(LogLevel::ErrorOnly)) EngineLogError({LogPart(parts)...});
    }

    /// `color` is six hexadecimal digits.
    static void LogColor(std::string_view color, const auto&... parts) {
        if (shows(LogLevel::All)) EngineLogColorString(color, {LogPart(parts)...});
    }
    static void LogColor(const engine::Color& color, const auto&... parts) {
        if (shows(LogLevel::All)) EngineLogColorColor(color, {LogPart(parts)...});
    }
    static void LogRed(const auto&... parts) { LogColor("ff4747", parts...); }
    static void LogDarkRed(const auto&... parts) { LogColor("8b0000", parts...); }
    static void LogOrange(const auto&... parts) { LogColor("ff7247", parts...); }
    static void LogYellow(const auto&... parts) { LogColor("ffff47", parts...); }
    static void LogGreen(const auto&... parts) { LogColor("46eb5d", parts...); }
    static void LogLtBlue(const auto&... parts) { LogColor("66feff", parts...); }
    static void LogBlue(const auto&... parts) { LogColor("0099c1", parts...); }
    static void LogCornflowerBlue(const auto&... parts) { LogColor("6195ed", parts...); }
    static void LogPurple(const auto&... parts) { LogColor("b366ff", parts...); }
    static void LogPink(const auto&... parts) { LogColor("ff80fb", parts...); }
    static void LogWhite(const auto&... parts) { LogColor("ffffff", parts...); }
    static void LogBlack(const auto&... parts) { LogColor("000000", parts...); }
    static void LogSeaFoam(const auto&... parts) { LogColor("00ff80", parts...); }
    static void LogSalmon(const auto&... parts) { LogColor("ff6666", parts...); }
    static void LogChatreuse(const auto&... parts) { LogColor("afff00", parts...); }
    static void LogCarnation(const auto&... parts) { LogColor("ff6fcf", parts...); }
    static void LogFern(const auto&... parts) { LogColor("408000", parts...); }

private:
    using Parts = std::initializer_list<LogPart>;

    static bool shows(LogLevel least) { return unsigned(*level) <= unsigned(least); }
    static std::string timeStr();
    static void EngineLog(Parts parts);
    static void EngineLogWarning(Parts parts);
    static void EngineLogError(Parts parts);
    static void EngineLogColorString(std::string_view color, Parts parts);
    static void EngineLogColorColor(const engine::Color& color, Parts parts);

    static inline engine::PerRun<LogLevel> level{LogLevel::None};
    static inline engine::PerRun<LogFormat> format{LogFormat::Standard};
};

}  // namespace game
