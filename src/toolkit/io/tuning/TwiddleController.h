#pragma once
#include <atomic>
#include <map>
#include <memory>
#include <mutex>
#include <optional>

#include "engine/core/Component.h"
#include "engine/input/Key.h"
#include "toolkit/io/net/Socket.h"
#include "toolkit/io/tuning/MessageCutters.h"

namespace Tessera {

class NetworkTwiddle;
class TcpClientConnection;
class TcpServer;

/// Tunes a scene on a device from the editor (`--set editor=yes`) and back, by one JSON document of all twiddles. The
/// editor listens and sends its own in every frame. Keys: C asks for the device's, V stops and starts the sending, S
/// saves the document for the next start, W hides the blanket.
class TwiddleController : public Component {
public:
    std::string saveFile = "transforms";  // without ".txt"
    Ref<SceneObject> blanket;
    bool networkingEnabled = true;
    std::string serverIp = "127.0.0.1";
    int serverPort = 4003;

    void start() override;
    void update() override;
    void destroyed() override { server = nullptr, client = nullptr; }

    std::string ToJson() const;
    /// Throws at the first twiddle whose values do not fit; those before it have taken theirs.
    void FromJson(const std::string& text) const;

    /// The port that the editor really has; 0 while it does not listen.
    int listeningPort() const;

private:
    static bool wasPressed(Key key);
    void checkIdentifiers() const;
    void listen();
    void connect();
    void serve();
    void save() const;
    void showPanel();
    std::optional<std::string> takeNewest();

    // These run on the transports' threads.
    void ServerMessageReceived(std::string_view bytes, const EndPoint& from);
    void ClientMessageReceived(std::string_view bytes, JsonCutter& cutter);
    void keep(std::string document);

    std::vector<Ref<NetworkTwiddle>> twiddles;
    std::atomic<bool> clientSend = false;
    bool sendingEnabled = true;
    std::map<EndPoint, JsonCutter> cutters_;  // only for the server's thread
    std::mutex lock_;
    std::optional<std::string> networkJson;  // only the newest counts
    std::shared_ptr<TcpServer> server;
    std::shared_ptr<TcpClientConnection> client;
};

}  // namespace Tessera
