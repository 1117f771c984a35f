#pragma once
#include <functional>
#include <string>

namespace engine {

/// Tells `watcher` of each error that `World::guarded` catches, besides the log, on the thread that caught it. An empty
/// one stops that.
void watchCaughtErrors(std::function<void(const std::string& what, const std::string& place)> watcher);
void tellOfCaughtError(const std::string& what, const std::string& place);

}  // namespace engine
