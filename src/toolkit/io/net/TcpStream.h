#pragma once
#include <deque>
#include <mutex>
#include <string>
#include <string_view>

#include "toolkit/io/Event.h"
#include "toolkit/io/net/Socket.h"

namespace Tessera {

/// What one read brought, and from whom. The bytes are good only while the handler runs.
using BytesReceived = Event<std::string_view, const EndPoint&>;

/// One established connection, with the bytes that wait to go out. Any thread may `queue`; all else is for the thread
/// of its transport.
class TcpStream {
public:
    TcpStream(Socket socket, const EndPoint& remote);

    const Socket& socket() const { return socket_; }
    const EndPoint& remote() const { return remote_; }

    /// For a peer that has long stopped reading, the bytes are dropped, all of them.
    void queue(std::string_view bytes);
    /// What to wait for.
    short wantedEvents() const;
    /// Reads once. False when the connection is lost.
    bool read(const BytesReceived& received);
    /// Writes what the socket takes; how many of the queued writes that completed.
    int write();
    int waitingWrites() const;

private:
    Socket socket_;
    EndPoint remote_;
    std::string readBuffer_;
    mutable std::mutex lock_;
    std::deque<std::string> outgoing_;
    std::size_t waitingBytes_ = 0, writtenOfFirst_ = 0;
};

}  // namespace Tessera
