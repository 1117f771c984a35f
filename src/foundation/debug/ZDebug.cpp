#include "foundation/debug/ZDebug.h"

#include <cmath>
#include <cstdio>

#include "engine/core/Component.h"
#include "engine/core/EarlierStarts.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace game {

void ZDebug::EngineLog(std::string_view message, Context about) { log::info(timeStr().append(message), about); }
void ZDebug::EngineLogWarning(std::string_view message, Context about) {
    log::warning(timeStr().append(message), about);
}
void ZDebug::EngineLogError(std::string_view message, Context about) { log::error(timeStr().append(message), about); }

void ZDebug::EngineLogColorString(std::string_view color, std::string_view message, Context about) {
    static std::string line;  // keeps its room from line to line
    line.assign("<color=#").append(color).append(">").append(timeStr()).append(message).append("</color>");
    log::info(line, about);
}

std::string ZDebug::timeStr() {
    return *format == LogFormat::Timestamped
               ? "[" + toText(float(Time::sinceSceneLoaded() + secondsOfEarlierStarts)) + "] "
               : "";
}

void ZDebug::EngineLogColorColor(const Color& color, std::string_view message, Context about) {
    const auto byte = [](float channel) { return unsigned(std::nearbyint(clamp01(channel) * 255)); };
    char hex[7];
    std::snprintf(hex, sizeof hex, "%02X%02X%02X", byte(color.r), byte(color.g), byte(color.b));
    EngineLogColorString(hex, message, about);
}

}  // namespace game
