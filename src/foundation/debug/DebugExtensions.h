#pragma once
#include <string>
#include <string_view>

#include "engine/core/Maths.h"
#include "engine/core/PerRun.h"

/// Lines in the console and in the world while something is being looked into.
namespace game::DebugExtensions {

/// While this is false nothing here does anything.
inline engine::PerRun<bool> active{true};
inline engine::PerRun<std::string> streamLog;

/// Collects lines and writes them as one.
void BeginBuffer();
void LogBuffer(std::string_view text);
void EndBuffer();

void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);

/// Stands for so many seconds, at least one frame.
void DrawCross(const engine::Vector3& point, float size, const engine::Color& color, float duration = 0);

}  // namespace game::DebugExtensions
