#pragma once
#include <functional>
#include <string>
#include <string_view>

namespace engine {

class SceneObject;

/// The engine's console: one line a call, on one of three channels, optionally about a scene object.
namespace log {

enum class Channel { information, warning, error };

void write(Channel channel, std::string_view text, const SceneObject* about = nullptr);
inline void info(std::string_view text, const SceneObject* about = nullptr) {
    write(Channel::information, text, about);
}
inline void warning(std::string_view text, const SceneObject* about = nullptr) { write(Channel::warning, text, about); }
inline void error(std::string_view text, const SceneObject* about = nullptr) { write(Channel::error, text, about); }

using Listener = std::function<void(Channel, const std::string& text)>;
/// Sets who reads along instead of the terminal: tests, the developer console. None brings the terminal back. Returns
/// the listener before. Lines may come from any thread, one at a time.
Listener listen(Listener listener);

/// The first error since the last time this was asked; empty if all went well.
std::string takeFirstError();

}  // namespace log
}  // namespace engine
