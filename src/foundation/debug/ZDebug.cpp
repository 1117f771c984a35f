/*
 * Joins the parts of a log line into one text, with the time in front if the format asks for it,
 * and hands it to the engine's log. The level has already been checked by the templates that call
 * in here, so these functions write unconditionally.
 */
#include "foundation/debug/ZDebug.h"

#include <cmath>
#include <cstdio>

#include "engine/core/Component.h"
#include "engine/core/EarlierStarts.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace game {

namespace {

struct Line {
    std::string text;
    const SceneObject* about = nullptr;

    Line(std::string start, std::initializer_list<LogPart> parts) : text(std::move(start)) {
        for (const LogPart& part : parts) {
            text += part.text;
            // If several parts name an object, the last one is kept.
            if (part.about) about = part.about;
        }
    }
};

}  // namespace

void ZDebug::EngineLog(Parts parts) {
    const Line line(timeStr(), parts);
    log::info(line.text, line.about);
}
void ZDebug::EngineLogWarning(Parts parts) {
    const Line line(timeStr(), parts);
    log::warning(line.text, line.about);
}
void ZDebug::EngineLogError(Parts parts) {
    const Line line(timeStr(), parts);
    log::error(line.text, line.about);
}
void ZDebug::EngineLogColorString(std::string_view color, Parts parts) {
    // The time is placed inside the tag and so takes the colour too.
    Line line("<color=#" + std::string(color) + ">" + timeStr(), parts);
    log::info(line.text += "</color>", line.about);
}

std::string ZDebug::timeStr() {
    return *format == LogFormat::Timestamped
               ? "[" + toText(float(Time::sinceSceneLoaded() + secondsOfEarlierStarts)) + "] "
               : "";
}

void ZDebug::EngineLogColorColor(const Color& color, Parts parts) {
    // Clamping keeps each channel to two digits, so that six and the closing zero fit; 1.5 would
    // otherwise need three. Alpha is left out.
    const auto byte = [](float channel) { return unsigned(std::nearbyint(clamp01(channel) * 255)); };
    char hex[7];
    std::snprintf(hex, sizeof hex, "%02X%02X%02X", byte(color.r), byte(color.g), byte(color.b));
    EngineLogColorString(hex, parts);
}

}  // namespace game
