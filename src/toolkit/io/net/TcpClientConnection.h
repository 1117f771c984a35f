#pragma once
#include "toolkit/io/net/SocketThread.h"
#include "toolkit/io/net/TcpStream.h"

namespace Tessera {

/// One outgoing connection that keeps trying to reach its server. It moves plain bytes, and neither logs nor throws.
/// Its events are raised on a thread of its own.
class TcpClientConnection {
public:
    /// The server is a name or an address.
    TcpClientConnection(std::string server, int serverPort, bool automaticallyReconnect = true)
        : AutomaticallyReconnect(automaticallyReconnect), serverIp(std::move(server)), port(serverPort) {}
    ~TcpClientConnection() { Stop(); }

    void Start();
    /// Raises nothing. When it returns no handler is running, but for the one that called it.
    void Stop();
    /// Takes a copy. Without a connection the bytes are dropped.
    void Send(std::string_view bytes);

    bool IsConnected() const { return connection() != nullptr; }
    /// The port on this machine; 0 without a connection.
    int Port() const;

    /// After a connection was lost. A server that refuses is tried again in any case.
    std::atomic<bool> AutomaticallyReconnect;
    BytesReceived BytesReceivedEvent;
    Event<> BytesDispatchedEvent, ServerConnectedEvent, ServerDisconnectedEvent;

private:
    void keepConnected(const SocketThread::Run& run);
    /// Null when the server was not reached.
    std::shared_ptr<TcpStream> AttemptConnect(const SocketThread::Run& run) const;
    void talk(TcpStream& stream, const SocketThread::Run& run);
    std::shared_ptr<TcpStream> connection() const;
    void setConnection(std::shared_ptr<TcpStream> stream, const SocketThread::Run& run);

    const std::string serverIp;
    const int port;
    mutable std::mutex lock_;
    std::shared_ptr<TcpStream> client;
    SocketThread thread_;
};

}  // namespace Tessera
