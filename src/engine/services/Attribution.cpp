/*
 * Answers with an empty identifier and the reason, passed through the main thread.
 */
#include "engine/services/Attribution.h"

#include "engine/data/MainThread.h"

namespace engine {

void Attribution::askAdvertisingId(std::function<void(const std::string&, const std::string&)> answer) {
    mainThread().answer(answer, "", "this device has no advertising identifier");
}

}  // namespace engine
