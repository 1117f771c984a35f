#pragma once
#include <exception>
#include <optional>

#include "toolkit/io/net/SocketThread.h"
#include "toolkit/io/net/TcpStream.h"

namespace Tessera {

/// Accepts any number of clients, on every address of this machine unless it is told another. It moves plain bytes, and
/// neither logs nor throws. The two events of the start are raised inside `Start`, all others on a thread of its own.
class TcpServer {
public:
    using ConnectedClient = TcpStream;

    /// Port 0 takes a free one.
    explicit TcpServer(int listeningPort, std::uint32_t listeningAddress = 0)
        : port(listeningPort), address_(listeningAddress) {}
    ~TcpServer() { Stop(); }

    void Start();
    /// Each client is told of as disconnected. When it returns no handler is running, but for the one that called it.
    void Stop();
    /// Takes a copy, for all clients or for the one at that end point.
    void Send(std::string_view bytes, const std::optional<EndPoint>& to = {});

    int NumClients() const { return int(clients().size()); }
    /// 0 while it does not listen.
    int Port() const;

    BytesReceived BytesReceivedEvent;
    Event<> BytesDispatchedEvent;  // once for each client and write, also when that failed
    Event<TcpServer&> ServerStartedEvent;
    Event<TcpServer&, const std::exception&> ServerFailedToStartEvent;
    Event<const ConnectedClient&> ClientConnectedEvent, ClientDisconnectedEvent;

private:
    using Clients = std::vector<std::shared_ptr<ConnectedClient>>;

    void refuseCallers();
    void serve(const Socket& socket, const SocketThread::Run& run);
    /// Null when there was nobody after all.
    std::shared_ptr<ConnectedClient> AcceptNextClient(const Socket& socket, const SocketThread::Run& run);
    void ClientDisconnected(const std::shared_ptr<ConnectedClient>& client);
    void dispatched(int writes) const;
    Clients clients() const;

    const int port;
    const std::uint32_t address_;
    mutable std::mutex lock_;
    std::shared_ptr<Socket> listener;
    Clients connectedClients;
    SocketThread thread_;
};

}  // namespace Tessera
