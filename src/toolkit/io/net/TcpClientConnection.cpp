#include "toolkit/io/net/TcpClientConnection.h"

#include <netdb.h>
#include <sys/eventfd.h>
#include <sys/socket.h>

#include <cerrno>
#include <optional>

namespace Tessera {

namespace {

std::optional<EndPoint> askNameServer(const std::string& host, int port) {
    addrinfo wanted{}, *found = nullptr;
    wanted.ai_family = AF_INET;
    wanted.ai_socktype = SOCK_STREAM;
    if (getaddrinfo(host.c_str(), nullptr, &wanted, &found) != 0) return {};
    const EndPoint first{EndPoint::of(*reinterpret_cast<const sockaddr_in*>(found->ai_addr)).address, port};
    freeaddrinfo(found);
    return first;
}

/// The name server may take its time, so another thread waits for it, and outlives the run if need be.
std::optional<EndPoint> lookUpHost(const std::string& host, int port, const SocketThread::Run& run) {
    struct Answer {
        Socket bell{eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)};
        std::atomic<bool> isThere = false;
        std::optional<EndPoint> server;
    };
    const auto answer = std::make_shared<Answer>();
    std::thread([answer, host, port] {
        answer->server = askNameServer(host, port);
        answer->isThere = true;
        eventfd_write(answer->bell.descriptor(), 1);
    }).detach();
    while (!answer->isThere && !run.isOver()) run.wait(answer->bell.descriptor(), POLLIN);
    return answer->isThere ? answer->server : std::nullopt;
}

}  // namespace

void TcpClientConnection::Start() {
    Stop();
    thread_.start([this](const SocketThread::Run& run) { keepConnected(run); });
}

void TcpClientConnection::Stop() {
    thread_.stop();
    const std::lock_guard hold(lock_);
    client = nullptr;
}

void TcpClientConnection::Send(std::string_view bytes) {
    const std::shared_ptr<TcpStream> stream = connection();
    if (!stream) return;
    stream->queue(bytes);
    thread_.wake();
}

int TcpClientConnection::Port() const {
    const std::shared_ptr<TcpStream> stream = connection();
    return stream ? stream->socket().localPort() : 0;
}

void TcpClientConnection::keepConnected(const SocketThread::Run& run) {
    constexpr int kPauseBeforeRetry = 100;  // milliseconds
    while (!run.isOver()) {
        if (const std::shared_ptr<TcpStream> stream = AttemptConnect(run)) {
            setConnection(stream, run);
            ServerConnectedEvent.raiseQuietly();
            talk(*stream, run);
            setConnection(nullptr, run);
            if (!run.isOver()) ServerDisconnectedEvent.raiseQuietly();
            if (!AutomaticallyReconnect) return;
        }
        run.wait(-1, 0, kPauseBeforeRetry);
    }
}

std::shared_ptr<TcpStream> TcpClientConnection::AttemptConnect(const SocketThread::Run& run) const try {
    const std::optional<EndPoint> server = lookUpHost(serverIp, port, run);
    if (!server) return nullptr;
    Socket socket = Socket::open(SOCK_STREAM);
    const sockaddr_in place = server->native();
    const int result = ::connect(socket.descriptor(), reinterpret_cast<const sockaddr*>(&place), sizeof place);
    if (result < 0 && errno != EINPROGRESS) return nullptr;
    while (!run.wait(socket.descriptor(), POLLOUT))
        if (run.isOver()) return nullptr;
    if (socket.option(SO_ERROR) != 0) return nullptr;
    return std::make_shared<TcpStream>(std::move(socket), *server);
} catch (const std::exception&) { return nullptr; }

void TcpClientConnection::talk(TcpStream& stream, const SocketThread::Run& run) {
    while (!run.isOver()) {
        const short ready = run.wait(stream.socket().descriptor(), stream.wantedEvents());
        if ((ready & ~POLLOUT) && !stream.read(BytesReceivedEvent)) return;
        for (int count = stream.write(); count > 0 && !run.isOver(); --count) BytesDispatchedEvent.raiseQuietly();
    }
}

std::shared_ptr<TcpStream> TcpClientConnection::connection() const {
    const std::lock_guard hold(lock_);
    return client;
}

void TcpClientConnection::setConnection(std::shared_ptr<TcpStream> stream, const SocketThread::Run& run) {
    const std::lock_guard hold(lock_);
    if (!run.isOver()) client = std::move(stream);
}

}  // namespace Tessera
