#pragma once
#include <atomic>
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

    /// When too much waits for all peers together, one that has not read what it got before gets nothing more, and
    /// when it is far too much, nobody does: the bytes are dropped, all of them.
    void queue(std::string_view bytes);
    /// What to wait for.
    short wantedEvents() const;
    /// Reads once. False when the connection is lost.
    bool read(const BytesReceived& received);
    /// Writes what the socket takes; how many of the queued writes that completed.
    int write();
    int waitingWrites() const;

private:
    /// A write that waits, and counts as long as it does.
    struct Outgoing {
        explicit Outgoing(std::string_view content) : bytes(content) { waitingBytes += bytes.size(); }
        ~Outgoing() { waitingBytes -= bytes.size(); }
        Outgoing(const Outgoing&) = delete;

        static inline std::atomic<std::size_t> waitingBytes = 0;  // for all peers
        const std::string bytes;
    };

    Socket socket_;
    EndPoint remote_;
    std::string readBuffer_;
    mutable std::mutex lock_;
    std::deque<Outgoing> outgoing_;
    std::size_t writtenOfFirst_ = 0;
};

}  // namespace Tessera
