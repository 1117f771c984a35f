#include "toolkit/io/net/UdpListener.h"

#include <sys/socket.h>

namespace Tessera {

void UdpListener::Start() {
    Stop();
    auto socket = std::make_shared<Socket>(Socket::open(SOCK_DGRAM));
    socket->bind(endPoint.port);
    boundPort_ = socket->localPort();
    thread_.start([this, socket = std::move(socket)](const SocketThread::Run& run) { receive(*socket, run); });
}

void UdpListener::receive(const Socket& socket, const SocketThread::Run& run) const {
    std::string buffer(UINT16_MAX, '\0');
    while (!run.isOver()) {
        if (!run.wait(socket.descriptor(), POLLIN)) continue;
        sockaddr_in from{};
        socklen_t size = sizeof from;
        const ssize_t count =
            ::recvfrom(socket.descriptor(), buffer.data(), buffer.size(), 0, reinterpret_cast<sockaddr*>(&from), &size);
        if (count >= 0) BytesReceivedEvent.raiseQuietly({buffer.data(), std::size_t(count)}, EndPoint::of(from));
    }
}

}  // namespace Tessera
