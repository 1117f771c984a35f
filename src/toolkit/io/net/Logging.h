#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Component.h"

namespace Tessera {

class UdpMulticastServer;

/// Sends what is given to `QZDebug` to a developer's computer, a datagram a line: `nc -ul 3605` reads them. While none
/// is enabled the messages are dropped. Any thread may log.
class Logging : public Component {
public:
    enum class Level { Log, Warning, Error };
    using Context = const SceneObject*;

    bool sendLogsOverNetwork = false;
    bool sendLogsToEngineConsole = false;
    bool sendLogsToSystemConsole = false;
    std::string targetLogIp = "127.0.0.1";
    int targetLogPort = 3605;

    void enabled() override { Initialise(); }
    void disabled() override;
    void destroyed() override { Message("Stopped logging", Level::Log); }

    static void Initialise();
    static void Deinitialise();
    static void Log(std::string_view text, Context about = nullptr) { route(text, Level::Log, about); }
    static void LogWarning(std::string_view text, Context about = nullptr) { route(text, Level::Warning, about); }
    static void LogError(std::string_view text, Context about = nullptr) { route(text, Level::Error, about); }

    void Init();
    void Message(std::string_view text, Level level, Context about = nullptr) const;

private:
    static void route(std::string_view text, Level level, Context about);

    std::shared_ptr<UdpMulticastServer> udpServer;
    std::string machineName_;
};

}  // namespace Tessera
