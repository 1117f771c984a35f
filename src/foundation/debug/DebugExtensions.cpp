/*
 * Passes text to the engine's log and crosses to its line drawer while the shared flag is set.
 * Buffered lines go through BeginBuffer, LogBuffer and EndBuffer in that order; there is one
 * buffer, so two blocks cannot be gathered side by side.
 */
#include "foundation/debug/DebugExtensions.h"

#include "engine/core/Log.h"
#include "engine/draw/effects/DebugLines.h"

namespace game::DebugExtensions {

void BeginBuffer() {
    if (*active) streamLog->clear();
}
void LogBuffer(std::string_view text) {
    if (*active) streamLog->append(text).append("\n");
}
// The flag is checked in `Log`. The buffer is not emptied here but by the next BeginBuffer.
void EndBuffer() { Log(*streamLog); }

void Log(std::string_view text) {
    if (*active) engine::log::info(text);
}
void LogWarning(std::string_view text) {
    if (*active) engine::log::warning(text);
}
void LogError(std::string_view text) {
    if (*active) engine::log::error(text);
}

void DrawCross(const engine::Vector3& point, float size, const engine::Color& color, float duration) {
    if (!*active) return;
    for (const engine::Vector3& arm : {engine::Vector3::forward, engine::Vector3::up, engine::Vector3::right})
        engine::DebugLines::current().add(point + arm * size, point - arm * size, color, duration);
}

}  // namespace game::DebugExtensions
