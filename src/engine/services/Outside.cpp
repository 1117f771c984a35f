#include "engine/services/Outside.h"

#include <stdexcept>
#include <utility>

#include "engine/data/DataFolder.h"

namespace engine {
namespace {
Outside* currentOutside = nullptr;

std::filesystem::path made(std::filesystem::path folder) {
    std::filesystem::create_directories(folder);
    return folder;
}
}  // namespace

Outside::Outside(std::filesystem::path folder)
    : dataFolder(made(std::move(folder))), preferences(dataFolder / ".preferences") {
    if (currentOutside) throw std::logic_error("There is an engine::Outside already: end the one before first");
    currentOutside = this;
}

Outside::~Outside() {
    mainThread.close();
    currentOutside = nullptr;
}

Outside& Outside::current() {
    if (!currentOutside) throw std::logic_error("Nothing outside can be reached: there is no engine::Outside");
    return *currentOutside;
}

void Outside::update() {
    webRequests.update();
    mainThread.run();
}

const std::filesystem::path& dataFolder() { return Outside::current().dataFolder; }
DeviceClock& deviceClock() { return Outside::current().clock; }
PlatformFacts& platformFacts() { return Outside::current().facts; }
Preferences& preferences() { return Outside::current().preferences; }
MainThread& mainThread() { return Outside::current().mainThread; }
WebRequests& webRequests() { return Outside::current().webRequests; }
Browser& browser() { return *Outside::current().browser; }

}  // namespace engine
