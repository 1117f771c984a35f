/*
 * Keeps one process-wide watcher and passes caught errors to it under a lock, so that another
 * thread can't replace it in the middle of a call.
 */
#include "engine/core/CaughtErrors.h"

#include <mutex>

namespace engine {

namespace {
// Recursive, so a watcher that gets back here on the same thread doesn't block itself.
std::recursive_mutex watcherLock;
std::function<void(const std::string&, const std::string&)> watcherOfErrors;
}  // namespace

void watchCaughtErrors(std::function<void(const std::string&, const std::string&)> watcher) {
    const std::lock_guard hold(watcherLock);
    watcherOfErrors = std::move(watcher);
}

void tellOfCaughtError(const std::string& what, const std::string& place) {
    const std::lock_guard hold(watcherLock);
    if (watcherOfErrors) watcherOfErrors(what, place);
}

}  // namespace engine
