/*
 * Sends each line to the listener or, without one, to the terminal. One lock guards the listener
 * and the first error and is held while a line is passed on, so that lines from several threads
 * don't mix.
 */
#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace engine::log {
namespace {
std::recursive_mutex lock;  // a listener may log, too
Listener listener;
std::string firstError;
}  // namespace

void write(Channel channel, std::string_view text, const SceneObject*) {
    const std::lock_guard guard(lock);
    // Noted before the listener returns early below; later errors don't replace it until it is
    // taken.
    if (channel == Channel::error && firstError.empty()) firstError = text;
    if (listener) return listener(channel, std::string(text));
    static constexpr const char* marks[] = {"", "warning: ", "error: "};
    std::fprintf(channel == Channel::information ? stdout : stderr, "%s%.*s\n", marks[int(channel)], int(text.size()),
                 text.data());
}

Listener listen(Listener next) {
    const std::lock_guard guard(lock);
    return std::exchange(listener, std::move(next));
}

std::string takeFirstError() {
    const std::lock_guard guard(lock);
    return std::exchange(firstError, {});
}

}  // namespace engine::log
