#include "engine/services/Sharing.h"

#include "engine/data/MainThread.h"

namespace engine {

void Sharing::share(const std::filesystem::path&, const std::string&, const std::string&, std::function<void(bool)> done) {
    mainThread().answer(done, false);
}

}  // namespace engine
