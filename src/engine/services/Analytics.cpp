/*
 * Fails each start with a reason, passed through the main thread instead of called directly.
 */
#include "engine/services/Analytics.h"

#include "engine/data/MainThread.h"

namespace engine {

void Analytics::start(const std::string&, std::function<void(const std::string&)> done) {
    mainThread().answer(done, "there is no such service on this device");
}

}  // namespace engine
