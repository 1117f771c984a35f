/*
 * Chooses where log calls go and formats the coloured ones. Setting a level points five function
 * pointers either at functions that forward to the engine log or at empty ones. Both coloured
 * forms end as info lines with a colour tag.
 */
#include "foundation/ZDebug.h"

#include <cmath>
#include <cstdio>

#include "engine/core/Log.h"

namespace game {

void ZDebug::SetLogLevel(LogLevel level) {
    // Each flag includes the one before it: WarningAndAbove leaves `all` false but makes
    // `warnings` and `errors` true. None leaves all three false.
    const bool all = level == LogLevel::All;
    const bool warnings = all || level == LogLevel::WarningAndAbove;
    const bool errors = warnings || level == LogLevel::ErrorOnly;
    logDelegate = all ? EngineLog : EmptyDelegate;
    logColorStringDelegate = all ? EngineLogColorString : EmptyLogColorStringDelegate;
    logColorColorDelegate = all ? EngineLogColorColor : EmptyLogColorColorDelegate;
    logWarningDelegate = warnings ? EngineLogWarning : EmptyDelegate;
    logErrorDelegate = errors ? EngineLogError : EmptyDelegate;
}

void ZDebug::EngineLog(std::string_view message, Context about) { engine::log::info(message, about); }
void ZDebug::EngineLogWarning(std::string_view message, Context about) { engine::log::warning(message, about); }
void ZDebug::EngineLogError(std::string_view message, Context about) { engine::log::error(message, about); }

void ZDebug::EngineLogColorString(std::string_view color, std::string_view message, Context about) {
    static std::string line;  // keeps its room from line to line
    line.assign("<color=#").append(color).append(">").append(message).append("</color>");
    engine::log::info(line, about);
}

void ZDebug::EngineLogColorColor(const engine::Color& color, std::string_view message, Context about) {
    // Clamping keeps each channel to two digits, so six and the closing zero fill `hex` exactly. A
    // channel of 1 gives 255, or "FF"; one of 1.5 gives the same.
    const auto byte = [](float channel) { return unsigned(std::nearbyint(engine::clamp01(channel) * 255)); };
    char hex[7];
    std::snprintf(hex, sizeof hex, "%02X%02X%02X", byte(color.r), byte(color.g), byte(color.b));
    EngineLogColorString(hex, message, about);
}

}  // namespace game
