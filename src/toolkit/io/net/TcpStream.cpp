#include "toolkit/io/net/TcpStream.h"

#include <poll.h>
#include <sys/socket.h>

#include <cerrno>

namespace Tessera {

TcpStream::TcpStream(Socket socket, const EndPoint& remote)
    : socket_(std::move(socket)), remote_(remote), readBuffer_(std::size_t(socket_.option(SO_RCVBUF)), '\0') {}

void TcpStream::queue(std::string_view bytes) {
    constexpr std::size_t kMostWaiting = 16 << 20, kMostForAnyone = 64 << 20;
    const std::lock_guard hold(lock_);
    if (Outgoing::waitingBytes > (outgoing_.empty() ? kMostForAnyone : kMostWaiting)) return;
    outgoing_.emplace_back(bytes);
}

short TcpStream::wantedEvents() const { return waitingWrites() ? POLLIN | POLLOUT : POLLIN; }

bool TcpStream::read(const BytesReceived& received) {
    const ssize_t count = ::recv(socket_.descriptor(), readBuffer_.data(), readBuffer_.size(), 0);
    if (count <= 0) return count < 0 && (errno == EAGAIN || errno == EINTR);
    received.raiseQuietly({readBuffer_.data(), std::size_t(count)}, remote_);
    return true;
}

// A connection that is lost shows at the next read.
int TcpStream::write() {
    const std::lock_guard hold(lock_);
    int completed = 0;
    for (; !outgoing_.empty(); ++completed) {
        const std::string_view rest = std::string_view(outgoing_.front().bytes).substr(writtenOfFirst_);
        const ssize_t count = ::send(socket_.descriptor(), rest.data(), rest.size(), MSG_NOSIGNAL);
        if (count < 0) break;
        writtenOfFirst_ += std::size_t(count);
        if (std::size_t(count) < rest.size()) break;
        writtenOfFirst_ = 0;
        outgoing_.pop_front();
    }
    return completed;
}

int TcpStream::waitingWrites() const {
    const std::lock_guard hold(lock_);
    return int(outgoing_.size());
}

}  // namespace Tessera
