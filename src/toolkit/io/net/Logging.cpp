#include "toolkit/io/net/Logging.h"

#include <iostream>
#include <mutex>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/data/PlatformFacts.h"
#include "toolkit/io/net/UdpMulticastServer.h"

namespace Tessera {

COMPONENT(Logging) {
    FIELD(sendLogsOverNetwork);
    FIELD(sendLogsToEngineConsole);
    FIELD(sendLogsToSystemConsole);
    FIELD(targetLogIp);
    FIELD(targetLogPort);
}

namespace {
std::recursive_mutex loggingLock;  // so that the component cannot go while another thread logs
Logging* loggingInstance = nullptr;
}  // namespace

void Logging::Initialise() {
    const std::lock_guard hold(loggingLock);
    loggingInstance = findComponent<Logging>();
    if (loggingInstance) loggingInstance->Init();
}

void Logging::Deinitialise() {
    const std::lock_guard hold(loggingLock);
    loggingInstance = nullptr;
}

void Logging::disabled() {
    Deinitialise();
    if (udpServer) udpServer->Stop();
    udpServer = nullptr;
}

void Logging::Init() {
    if (!sendLogsOverNetwork) return;
    machineName_ = platformFacts().deviceName;
    udpServer = std::make_shared<UdpMulticastServer>();
    udpServer->AddEndPoint(targetLogIp, targetLogPort);
    udpServer->Start();
    Message("Initialised logging", Level::Log);
}

void Logging::route(std::string_view text, Level level, Context about) {
    const std::lock_guard hold(loggingLock);
    if (loggingInstance) loggingInstance->Message(text, level, about);
}

void Logging::Message(std::string_view text, Level level, Context about) const {
    constexpr const char* kNames[] = {"Log", "Warning", "Error"};
    constexpr log::Channel kChannels[] = {log::Channel::information, log::Channel::warning, log::Channel::error};
    const std::string name = kNames[int(level)];
    if (sendLogsOverNetwork && udpServer)
        udpServer->Send(machineName_ + (level == Level::Log ? " " : " (" + name + ") ") + "- " + std::string(text));
    if (sendLogsToEngineConsole) log::write(kChannels[int(level)], text, about);
    if (sendLogsToSystemConsole) std::cout << name << " : " << text << std::endl;
}

}  // namespace Tessera
