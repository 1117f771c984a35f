#include "toolkit/io/net/TcpServer.h"

#include <sys/socket.h>

namespace Tessera {

void TcpServer::Start() {
    Stop();
    std::shared_ptr<Socket> socket;
    try {
        socket = std::make_shared<Socket>(Socket::open(SOCK_STREAM));
        socket->listen(port, address_);
    } catch (const std::exception& error) { return ServerFailedToStartEvent.raiseQuietly(*this, error); }
    {
        const std::lock_guard hold(lock_);
        listener = socket;
    }
    ServerStartedEvent.raiseQuietly(*this);
    const bool wasStoppedByAHandler = Port() == 0;
    if (!wasStoppedByAHandler) thread_.start([this, socket](const SocketThread::Run& run) { serve(*socket, run); });
}

void TcpServer::Stop() {
    refuseCallers();  // first, or a client that is let go would get in again
    thread_.stop();
    refuseCallers();  // a handler may have started the server anew meanwhile
    const std::lock_guard hold(lock_);
    connectedClients.clear();
}

void TcpServer::refuseCallers() {
    const std::lock_guard hold(lock_);
    if (listener) ::shutdown(listener->descriptor(), SHUT_RDWR);  // the thread still holds it, but its port is free
    listener = nullptr;
}

void TcpServer::Send(std::string_view bytes, const std::optional<EndPoint>& to) {
    for (const auto& client : clients())
        if (!to || client->remote() == *to) client->queue(bytes);
    thread_.wake();
}

int TcpServer::Port() const {
    const std::lock_guard hold(lock_);
    return listener ? listener->localPort() : 0;
}

void TcpServer::serve(const Socket& socket, const SocketThread::Run& run) {
    Clients own;  // `connectedClients` may be those of a later run by now
    while (!run.isOver()) {
        std::vector<pollfd> sockets;
        for (const auto& client : own) sockets.push_back({client->socket().descriptor(), client->wantedEvents(), 0});
        sockets.push_back({socket.descriptor(), POLLIN, 0});
        run.wait(sockets);
        for (std::size_t i = 0; i < own.size() && !run.isOver(); ++i) {
            if ((sockets[i].revents & ~POLLOUT) && !own[i]->read(BytesReceivedEvent))
                ClientDisconnected(std::exchange(own[i], nullptr));
            else
                dispatched(own[i]->write());
        }
        if (sockets.back().revents) own.push_back(AcceptNextClient(socket, run));
        std::erase(own, nullptr);
    }
    for (const auto& client : own) ClientDisconnected(client);
}

std::shared_ptr<TcpStream> TcpServer::AcceptNextClient(const Socket& socket, const SocketThread::Run& run) {
    sockaddr_in from{};
    socklen_t size = sizeof from;
    Socket accepted(
        ::accept4(socket.descriptor(), reinterpret_cast<sockaddr*>(&from), &size, SOCK_NONBLOCK | SOCK_CLOEXEC));
    if (!accepted) {
        constexpr int kPause = 10;  // milliseconds; when descriptors have run out, the caller is still there
        run.wait(-1, 0, kPause);
        return nullptr;
    }
    const auto client = std::make_shared<ConnectedClient>(std::move(accepted), EndPoint::of(from));
    {
        const std::lock_guard hold(lock_);
        if (run.isOver()) return nullptr;
        connectedClients.push_back(client);
    }
    ClientConnectedEvent.raiseQuietly(*client);
    return client;
}

void TcpServer::ClientDisconnected(const std::shared_ptr<ConnectedClient>& client) {
    {
        const std::lock_guard hold(lock_);
        std::erase(connectedClients, client);
    }
    dispatched(client->waitingWrites());
    ClientDisconnectedEvent.raiseQuietly(*client);
}

void TcpServer::dispatched(int writes) const {
    while (writes-- > 0) BytesDispatchedEvent.raiseQuietly();
}

TcpServer::Clients TcpServer::clients() const {
    const std::lock_guard hold(lock_);
    return connectedClients;
}

}  // namespace Tessera
